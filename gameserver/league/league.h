#pragma once
#include "engine/dice.h"
#include "gameserver/core/database.h"

// The current season's album has the ID 1, and its base set has the ID 101.
constexpr char kCurrentSeason[] = "2026-27", kLastSeason[] = "2025-26";

// Creates the made-up basketball league: its teams, players, albums, collections, sub-collections and card
// designs. (Users own copies of these designs.) Uses a fixed random seed, so the league is the same on every
// device.
//
// The columns of the table "design" have the same names as the JSON fields that the app reads, so rows can be
// sent as they are.
void GenerateLeague(Database& db);
