#pragma once
#include "engine/frames.h"

// Advances the simulated time. Tests with a Phone use Phone::Wait() instead.
inline void Pass(double seconds) {
  for (int frame = 0; frame < seconds * 50; ++frame) Frames::Step(20);
}
