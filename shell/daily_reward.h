#pragma once
#include <QObject>
#include <optional>

#include "engine/callback.h"

// The coins that the user can claim every 20 hours.
struct DailyRewardsStatus {
  qint64 nextAt = 0;  // when the next coins can be claimed, in server time
  QString reward_type;
  int reward_value = 0;
  float reward_multiplier = 0;
};

class DailyReward : public QObject {
 public:
  explicit DailyReward(QObject* parent) : QObject(parent) {}

  void CallDailyBonusRemainingTimeAPI(Callback<> failed = {});
  // Claims the daily coins. On failure, the callback gets nullptr.
  void CallDailyBonusUpdateAPI(Callback<const DailyRewardsStatus*> callback);

  std::optional<DailyRewardsStatus> dailyRewardStatus;  // empty until first fetched or claimed
  Event<const DailyRewardsStatus&> OnRewardUpdate;
};
