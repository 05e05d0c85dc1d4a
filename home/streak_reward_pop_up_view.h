#pragma once
#include "home/streak_days.h"
#include "shell/navigation/pop_up_view.h"

// A pop-up with the reward for a day of the login streak. Closing it also claims the reward.
class StreakRewardPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(StreakDays, dailyStreaks)
  PART(StreakRewardCell, offeredDay)
  PART(QQuickItem, claimButton)
  PART(QQuickItem, tutorial)  // a hint that is shown only during the tour for new users

 public:
  void SetView(const StreakRewards& days, const StreakDailyRewardModel& day, Callback<> onClaim);
  Q_INVOKABLE void OnCloseAction();
  void OnBack() override { OnCloseAction(); }
  void OnClaimed();  // marks the day as claimed and plays an animation

 signals:
  void claimed();

 private:
  Callback<> claim;
};
