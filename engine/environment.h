#pragma once

// Configures Qt, OpenAL and the memory allocator, mostly through environment variables. Call it before
// creating the application object.
void ConfigureEnvironment();

// Makes the app quit normally on SIGTERM, SIGINT and SIGHUP, for example when the user logs out, so that all
// data is saved. Signals that arrive before the event loop runs take effect once it does. If the app hangs,
// another signal ends it immediately. Call this after creating the application object.
void QuitOnSignals();

// Returns unused heap memory to the system. Useful after many images have been drawn.
void TrimHeap();
