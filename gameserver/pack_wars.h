#pragma once
#include "gameserver/core/calls.h"

// Pack Wars: battles between two packs of five cards each. The winner of a round gets both cards. After a
// tie, both users keep their own cards.
void AddPackWars(Calls& calls);

// These functions handle the app's requests during a battle. The server also calls them on behalf of
// collectors (simulated users).
Reply CreateBattle(ServerCall& call);
Reply DealHand(ServerCall& call);
Reply ExchangeCards(ServerCall& call);
// Finishes the user's last battle, so that a new one can start. Rejects the request if the opponent in that
// battle is still playing.
void EndLastBattle(ServerCall& call);

// Returns a random collector as the user's opponent, or 0 if there are none. Returns one whom the user has
// blocked only if there are no others, so that everybody can play.
int ChooseCollector(ServerCall& call, int user, qint64 seed);

struct BattlePack {
  FIELD(qint64, id)
  FIELD(QString, offer)  // store ID of the pack type
};
// Returns a user's unopened battle pack. Rejects the request if the user has none with this ID.
BattlePack FindBattlePack(ServerCall& call, qint64 id, int user);

// A card that a user has played in a battle against another user.
struct DuelPlay {
  FIELD(qint64, copy)
  FIELD(QString, aone)  // the two stats on which the cards are compared
  FIELD(QString, atwo)
};
// Returns nullopt if the user hasn't played a card in this round yet.
std::optional<DuelPlay> FindPlay(ServerCall& call, qint64 battle, int round, int user);

// The server finishes a battle after this many seconds without a new round. A user's first battle has a
// longer timeout.
constexpr int kRoundTimeout = 90, kFirstBattleRoundTimeout = kSecondsPerDay;
constexpr int kFreeBattlePackWait = 4 * 3600;
