#pragma once

// Tells the engine what each of the app's scenes is made of.
void RegisterScenes();
