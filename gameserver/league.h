#pragma once
#include "gameserver/database.h"

// A made-up league: teams, players, albums with their collections and sub-collections, and every card design.
// Grown from a fixed seed, so it is the same league everywhere.
//
// The columns of "design" bear the names that the app reads a card by, so a card is sent as it is stored.
void GrowLeague(Database& db);

// Small repeatable luck, for whatever must not change between two runs.
class Dice {
 public:
  explicit Dice(quint64 seed) : state(seed * 0x9E3779B97F4A7C15ull + 0x1234567ull) {}
  int Roll(int sides);  // 0 … sides - 1
  int Between(int low, int high) { return low + Roll(high - low + 1); }

 private:
  quint64 state;
};
