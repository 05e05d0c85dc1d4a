#pragma once
#include "engine/dice.h"
#include "gameserver/database.h"

// A made-up league: teams, players, albums with their collections and sub-collections, and every card design.
// Grown from a fixed seed, so it is the same league everywhere.
//
// The columns of "design" bear the names that the app reads a card by, so a card is sent as it is stored.
void GrowLeague(Database& db);
