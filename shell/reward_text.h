#pragma once
#include <QString>

#include "api/models/reward.h"

// "250 COINS"; nothing for what can't be counted.
QString RewardText(int count, CommonRewardType kind);
