#pragma once
#include "api/models/granted_pack.h"
#include "api/models/request_body.h"
#include "api/models/reward.h"

struct RemainingHours {
  FIELD(int, h)
  FIELD(int, m)
  FIELD(int, s)
};

struct DailyBodyAttributes {
  FIELD(QString, timeZone)  // the device's offset from UTC, as [-]hh:mm:ss
  FIELD(QString, d_id)
};

struct DailyRewardsBody : RequestBody<DailyBodyAttributes> {};

// The daily coin gift, and when the next one can be claimed.
struct DailyRewardsResponseData {
  FIELD(QString, reward_type)
  FIELD(qint64, expires_at)
  FIELD(int, coins)
  FIELD(float, multiplier)
};

struct RemainingTimerModel {
  FIELD(int, t)  // seconds until the next free pack
  FIELD(RemainingHours, remaining_hours)
};

// One day of the daily streak, and the rewards for it.
struct StreakDailyRewardModel {
  FIELD(QString, name)
  FIELD(int, order)
  FIELD(bool, enabled)
  FIELD(bool, claimed)
  FIELD(std::vector<Reward>, rewards)
};

struct StreakUpdateData {
  FIELD(std::vector<StreakPacks>, pack)
};
