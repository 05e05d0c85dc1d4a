#pragma once
#include "gameserver/database.h"

// What the store has: brands with their packs and boxes, coins, deals and covers. Filled when the league is
// new.
void StockShelves(Database& db);
