#pragma once
#include "gameserver/core/calls.h"

// Activities, such as opening a pack. Each one gives the user XP for their level, and counts toward their
// quests and achievements.
void AddActivities(Calls& calls);

// Counts a user's activity and gives them the XP for it. Activities have the same names as in the quests:
// "pack", "box", "open_trade_complete", "pack_battle", "contest_free_count", "card_hunter",
// "mystery_box_count", "spin_wheel", "auction_create" …
void RecordActivity(ServerCall& call, int user, const QString& activity, int times = 1);
int DoneOn(ServerCall& call, int user, const QString& activity, const Day& day);
int DoneToday(ServerCall& call, int user, const QString& activity);

// Gives XP to a user, who may reach a higher level.
void AddXP(ServerCall& call, int user, int count);
// Returns the total XP needed to reach a level.
int LevelStart(int level);
constexpr int kLastLevel = 50;
