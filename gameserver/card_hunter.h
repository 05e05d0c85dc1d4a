#pragma once
#include "gameserver/calls.h"

// Cards on the map: venues that stand at their place for a day, cards that lie about for a while, and the
// covers they are caught with.
void AddCardHunter(Calls& calls);

constexpr int freeCoversWait = 4 * 3600, freeSleeves = 3, freeHardCovers = 1;
// Cards lying about come once in so many seconds, or metres.
constexpr int instantSeconds = 120, instantMetres = 200, instantCards = 3;
// How many cards of one venue a user may catch, and how long one that he tapped is kept for him, in seconds.
constexpr int cardsPerVenue = 3, cardHeld = 600;
