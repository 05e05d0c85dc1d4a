#pragma once
#include "gameserver/database.h"

// The collectors who are there before the first player comes: with cards, showcases and wishes, following
// each other and talking. The one who can be played is demo@example.com, password "demo".
void Populate(Database& db);
