#pragma once
#include "engine/audio.h"

// The app's sounds. Each is a small score that is turned into a clip when it is first heard.
class Sounds {
 public:
  // None when there is no such sound.
  static AudioClip Load(const QString& name);
};
