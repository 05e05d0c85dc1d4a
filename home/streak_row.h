#pragma once
#include "home/streak_days.h"
#include "shell/countdown.h"

struct Card;
struct PackDetail;
class StreakRewardPopUpView;

// The days on which the user came, one after the other. A day that waits to be claimed is offered at once.
class StreakRow : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(StreakDays, dailyStreaks)
  Q_PROPERTY(int reached MEMBER reached NOTIFY changed)  // how many days they are by now
 public:
  using Node::Node;
  void SetStreakRewardsData();

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  void Load(Callback<const StreakRewards&> then = {});
  void Offer(const StreakRewards& days);
  void OnRewardClaim(const StreakDailyRewardModel& day);
  static void Receive(const QPointer<StreakRow>& row, const StreakDailyRewardModel& day,
                      const PackDetail* pack, const std::vector<Card>& cards);

  QPointer<StreakRewardPopUpView> popUp;
  int reached = 0;
  Countdown tomorrow;
};
