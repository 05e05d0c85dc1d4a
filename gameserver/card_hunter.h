#pragma once
#include "gameserver/core/calls.h"

// The card hunt: venues on the map that change every day, cards that appear near the user for a few minutes,
// and the covers used to catch cards.
void AddCardHunter(Calls& calls);

constexpr int freeCoversWait = 4 * 3600, freeSleeves = 3, freeHardCovers = 1;
// The app asks for new cards near the user after `instantSeconds` seconds, or when the user has walked
// `instantMeters` meters. Each reply contains up to `instantCards` cards.
constexpr int instantSeconds = 120, instantMeters = 200, instantCards = 3;
// How many cards a user can catch at one venue, and how many seconds a card stays reserved after the user has
// tapped it.
constexpr int cardsPerVenue = 3, cardHeld = 600;
