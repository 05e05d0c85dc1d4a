#pragma once
#include "gameserver/database.h"

// What the store has: brands with their packs and boxes, coins, deals and covers. Filled when the league is
// new; one that an earlier build made gets the packs that it lacks.
void StockShelves(Database& db);
