#pragma once
#include <QtGlobal>

// A small random number generator. The same seed always produces the same sequence of numbers.
class Dice {
 public:
  explicit Dice(quint64 seed) : state_(seed * 0x9E3779B97F4A7C15ull + 0x1234567ull) {}
  int Roll(int sides) {  // returns 0 to sides - 1
    state_ ^= state_ << 13;
    state_ ^= state_ >> 7;
    state_ ^= state_ << 17;
    return int((state_ >> 11) % quint64(sides));
  }
  int Between(int low, int high) { return low + Roll(high - low + 1); }

 private:
  quint64 state_;
};
