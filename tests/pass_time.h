#pragma once
#include "engine/frames.h"

// Advances the simulated time, for tests without a Phone.
inline void Pass(double seconds) {
  for (int frame = 0; frame < seconds * 50; ++frame) Frames::Step(20);
}
