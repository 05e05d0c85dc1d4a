#pragma once
#include "gameserver/core/database.h"

// Fills the store with brands, packs, boxes, coins, deals and covers. If the database is from an older
// version, only adds the packs that are missing.
void FillStoreCatalog(Database& db);
