#pragma once
#include "gameserver/core/calls.h"

// The card hunt: venues on the map that change every day, cards that appear near the user for a few minutes,
// and the covers used to catch cards.
void AddCardHunter(Calls& calls);

constexpr int kFreeCoversWait = 4 * 3600, kFreeSleeves = 3, kFreeHardCovers = 1;
// The app asks for new cards near the user after `kInstantSeconds` seconds, or when the user has walked
// `kInstantMeters` meters. Each reply contains up to `kInstantCards` cards.
constexpr int kInstantSeconds = 120, kInstantMeters = 200, kInstantCards = 3;
// How many cards a user can catch at one venue, and how many seconds a card stays reserved after the user has
// tapped it.
constexpr int kCardsPerVenue = 3, kCardHeld = 600;
