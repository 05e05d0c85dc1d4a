#pragma once
#include "gameserver/calls.h"

// The shooting game, the mystery boxes and the spin wheel. What can be won is drawn from the number of the
// game or of the turn, so asking again changes nothing.
void AddMiniGames(Calls& calls);

constexpr int shots = 10, turnsPrice = 300, shotGameSeconds = 90, freeShotsWait = 8 * 3600;

// The points of the mystery game go from 0 to 50. Every fifth is safe, the last one holds the jackpot.
constexpr int lastPoint = 50, mysteryPrice = 400, mysteryTime = 24 * 3600, freeMysteryWait = 24 * 3600;
// What playing on costs after a foul. The first entry is the one to the game itself.
constexpr int foulPrices[] = {0, 100, 200, 400, 800};

constexpr int segments = 8, spinsPrice = 250, spinsSold = 3, freeSpinWait = 24 * 3600;
