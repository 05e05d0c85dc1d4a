#pragma once
#include "gameserver/calls.h"

// Pack Wars: battles between two packs of five cards each. The winner of a round gets both cards. After a
// draw, both users keep their own.
void AddPackWars(Calls& calls);

// Handle the app's requests during a battle. For collectors (simulated users), the server calls these
// functions itself.
Reply CreateBattle(ServerCall& call);
Reply DealHand(ServerCall& call);
Reply ExchangeCards(ServerCall& call);
// Finishes the user's last battle, so that a new one can start. Refuses the call if the opponent in that
// battle is still playing.
void EndLastBattle(ServerCall& call);
// Returns an unopened battle pack of this user. Refuses the call if there is none with this id.
Json FindBattlePack(ServerCall& call, const QString& pack, qint64 user);

// Finishes all battles of a user. Call this before deleting the user's account or merging it into another
// one, while they can still win cards.
void LeaveBattles(ServerCall& call, int user);

// Seconds without a new round after which the server finishes a battle. A user's first battle has a longer
// timeout.
constexpr int roundTimeout = 90, firstBattleRoundTimeout = day;
constexpr int freeBattlePackWait = 4 * 3600;
