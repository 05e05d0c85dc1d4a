#pragma once
#include <QObject>
#include <optional>

#include "api/models/daily_rewards.h"
#include "engine/callback.h"
#include "engine/frames.h"

// The daily coins, and how long until the next ones.
struct DailyRewardsStatus {
  RemainingHours remainingTime;
  bool isClaimOn = true;
  QString reward_type;
  int reward_value = 0;
  float reward_multiplier = 0;
};

class DailyReward : public QObject {
 public:
  explicit DailyReward(QObject* parent) : QObject(parent) {}

  void CallDailyBonusRemainingTimeAPI();
  // None arrives when the claim failed.
  void CallDailyBonusUpdateAPI(Callback<const DailyRewardsStatus*> callback);

  std::optional<DailyRewardsStatus> dailyRewardStatus;  // none until it was first fetched or claimed
  Event<const DailyRewardsStatus&> OnRewardUpdate;      // for the home screen

 private:
  void Tell();
  void CountDown();
  Frames::Id countdown_ = 0;
};
