#pragma once
#include "api/models/reward.h"

// Adds the rewards for a quest or badge to the app's copy of the user's XP, coins and other balances, without
// waiting for the server. `source` is reported to analytics.
void AddRewardsToScore(const std::vector<QuestReward>& rewards, const QString& source);
