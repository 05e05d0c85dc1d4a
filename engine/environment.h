#pragma once

// Configures Qt, OpenAL and the memory allocator, mostly through environment variables. Call it before
// creating the application object.
void ConfigureEnvironment();

// Returns unused heap memory to the system. Useful after many images have been drawn.
void TrimHeap();
