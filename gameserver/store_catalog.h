#pragma once
#include "gameserver/core/database.h"

// Fills the store with brands, packs, boxes, coins, deals and covers. If the database is from an older
// version, adds what is missing, and updates prices, contents and descriptions.
void FillStoreCatalog(Database& db);
