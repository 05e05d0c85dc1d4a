#pragma once
#include "gameserver/calls.h"

// The ball game, the mystery boxes and the spin wheel. Prizes are chosen with a random seed that depends on
// the game or turn, so a repeated request finds the same ones.
void AddMiniGames(Calls& calls);

constexpr int shots = 10, turnsPrice = 300, shotGameSeconds = 90, freeShotsWait = 8 * 3600;

// In the mystery game, users open one box at each "point", from 0 to 50. There are no fouls at every fifth
// point, and the last one holds the jackpot.
constexpr int lastPoint = 50, mysteryPrice = 400, mysteryTime = 24 * 3600, freeMysteryWait = 24 * 3600;
// What it costs to play on after a foul, in coins. The first entry stands for starting the game, which has
// its own price.
constexpr int foulPrices[] = {0, 100, 200, 400, 800};

constexpr int segments = 8, spinsPrice = 250, spinsSold = 3, freeSpinWait = 24 * 3600;
