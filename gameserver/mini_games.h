#pragma once
#include "gameserver/home.h"

// The basketball mini-game, the mystery boxes and the spin wheel. Prizes are random, but their seed depends
// only on the game or turn, so a repeated request gets the same prize.
void AddMiniGames(Calls& calls);

constexpr int kShots = 10, kTurnsPrice = 300, kShotGameSeconds = 90, kFreeShotsWait = 8 * 3600;

// In the mystery box game, the user advances from level 0 to level 50 (called "points" on the screen) by
// opening one of four boxes at each level. One or two of the boxes contain a foul, except at every fifth
// level. The last level holds the jackpot. The game tells users to claim their rewards within 24 hours, but
// gives them more time, so that they can play at about the same time each evening.
constexpr int kLastPoint = 50, kMysteryPrice = 250, kMysteryTime = 28 * 3600, kFreeMysteryWait = kDailyWait;
// Prices in coins for playing on after the first foul (index 1), the second, and so on. The last price also
// applies to all further fouls. Index 0 stands for starting the game, which costs `kMysteryPrice`.
//
// On average, users who always cash out at the same level get back a little less than they pay. A last price
// below 800 would make playing for the jackpot profitable.
constexpr int kFoulPrices[] = {0, 100, 300, 800};

constexpr int kSegments = 8, kSpinsPrice = 250, kSpinsSold = 3, kFreeSpinWait = kDailyWait;
