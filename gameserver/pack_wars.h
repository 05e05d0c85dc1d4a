#pragma once
#include "gameserver/calls.h"

// Battles of two packs with five cards each. Who wins a round gets both cards; in a draw everybody keeps his.
void AddPackWars(Calls& calls);

// For who plays without the app: the calls of a battle, …
Reply CreateBattle(ServerCall& call);
Reply DealHand(ServerCall& call);
Reply ExchangeCards(ServerCall& call);
// Who begins anew has left his last one. It is played to its end now, unless somebody still fights him there.
void EndLastBattle(ServerCall& call);
// … and a pack that waits for one.
Json FindBattlePack(ServerCall& call, const QString& pack, qint64 user);

// For who goes for good: what he has begun is played to its end, while its cards can still be his.
void LeaveBattles(ServerCall& call, int user);

// How long a battle waits for its next round before the server plays it to its end, in seconds.
constexpr int battlePatience = 90, firstBattlePatience = day;
constexpr int freeBattlePackWait = 4 * 3600;
