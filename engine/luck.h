#pragma once
#include <QtGlobal>
#include <algorithm>
#include <vector>

// Chance, wherever the app itself draws it. A test says what is drawn.
class Luck {
 public:
  static double Draw();  // from 0 up to, but not, 1
  static double Between(double from, double to) { return from + (to - from) * Draw(); }
  static int Below(int end) { return int(Draw() * end); }  // 0 to end - 1
  template <class List>
  static void Shuffle(List& list) {
    for (int left = int(list.size()); left > 1; --left) std::swap(list[left - 1], list[Below(left)]);
  }

  // What Draw() tells from here on, again and again; nothing: chance once more.
  static void Set(std::vector<double> draws);
};
