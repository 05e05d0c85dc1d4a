#pragma once
#include "engine/audio.h"

// The app's sounds. Each is defined by a list of notes, and synthesized when it is first played.
class Sounds {
 public:
  // Returns a null clip if there is no sound with this name.
  static AudioClip Load(const QString& name);
};
