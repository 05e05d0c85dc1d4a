#pragma once
#include "api/models/reward.h"

// Adds the rewards for a quest or badge to the user's local score, before the server sends a new record.
// `source` is reported to analytics.
void AddRewardsToScore(const std::vector<QuestReward>& rewards, const QString& source);
