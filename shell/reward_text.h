#pragma once
#include <QString>

#include "api/models/reward.h"

// Returns a reward as text, such as "250 COINS", or an empty string if this kind of reward has no unit.
QString RewardText(int count, CommonRewardType kind);
