#pragma once
#include "engine/frames.h"

// Steps the clock, for tests without a phone.
inline void Pass(double seconds) {
  for (int frame = 0; frame < seconds * 50; ++frame) Frames::Step(20);
}
