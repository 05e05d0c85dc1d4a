#pragma once
#include "api/models/reward.h"

// Counts what a claimed quest or badge has brought before the next record of the user does. The source is for
// the analytics.
void Credit(const std::vector<QuestReward>& rewards, const QString& source);
