#pragma once
#include <QtGlobal>
#include <algorithm>
#include <vector>

// Random numbers for the app. Tests can replace them with fixed ones.
class RandomNumbers {
 public:
  static double Draw();  // returns a number in the range [0, 1)
  static double Between(double from, double to) { return from + (to - from) * Draw(); }
  static int Below(int end) { return int(Draw() * end); }  // returns an integer in the range [0, end)
  template <class List>
  static void Shuffle(List& list) {
    for (int left = int(list.size()); left > 1; --left) std::swap(list[left - 1], list[Below(left)]);
  }

  // Makes Draw() return these numbers in turn, over and over. An empty list makes the numbers random again.
  static void Set(std::vector<double> draws);
};
