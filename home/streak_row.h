#pragma once
#include "home/streak_days.h"
#include "shell/countdown.h"

struct Card;
struct PackDetail;
class StreakRewardPopUpView;

// The login streak: how many days in a row the user has opened the app. If a day's reward hasn't been
// claimed, offers it in a pop-up.
class StreakRow : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(StreakDays, dailyStreaks)
  Q_PROPERTY(int streakLength MEMBER streakLength NOTIFY changed)  // in days
 public:
  using Node::Node;
  void SetStreakRewardsData();

 protected:
  void OnCreated() override;

 private:
  void Load(Callback<const StreakRewards&> then = {});
  void Offer(const StreakRewards& days);
  void OnRewardClaim(const StreakDailyRewardModel& day);
  static void AddRewards(const QPointer<StreakRow>& row, const StreakDailyRewardModel& day,
                         const PackDetail* pack, const std::vector<Card>& cards);

  QPointer<StreakRewardPopUpView> popUp;
  int streakLength = 0;
  Countdown dayEndCountdown;
};
