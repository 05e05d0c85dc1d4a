#pragma once
#include <QObject>
#include <optional>

#include "engine/callback.h"

// The daily coins, and when there are the next ones.
struct DailyRewardsStatus {
  qint64 nextAt = 0;  // by the server's clock
  QString reward_type;
  int reward_value = 0;
  float reward_multiplier = 0;
};

class DailyReward : public QObject {
 public:
  explicit DailyReward(QObject* parent) : QObject(parent) {}

  void CallDailyBonusRemainingTimeAPI(Callback<> failed = {});
  // None arrives when the claim failed.
  void CallDailyBonusUpdateAPI(Callback<const DailyRewardsStatus*> callback);

  std::optional<DailyRewardsStatus> dailyRewardStatus;  // none until it was first fetched or claimed
  Event<const DailyRewardsStatus&> OnRewardUpdate;      // for the home screen
};
