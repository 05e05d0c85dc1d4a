#pragma once
#include "home/streak_days.h"
#include "shell/navigation/pop_up_view.h"

// Offers a day of the streak. Whoever closes it takes what the day brings.
class StreakRewardPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(StreakDays, dailyStreaks)
  PART(StreakRewardCell, offered)
  PART(QQuickItem, claimButton)
  PART(QQuickItem, tutorial)  // for whoever is still being shown around

 public:
  void SetView(const StreakRewards& days, const StreakDailyRewardModel& day, Callback<> onClaim);
  Q_INVOKABLE void OnCloseAction();
  void OnBack() override { OnCloseAction(); }
  void OnClaimed();  // it is his: the day lights up

 signals:
  void claimed();

 private:
  Callback<> claim;
};
