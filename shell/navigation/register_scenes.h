#pragma once

// Registers the QML template of every scene with the engine.
void RegisterScenes();
