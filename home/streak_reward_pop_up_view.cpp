#include "home/streak_reward_pop_up_view.h"

#include "home/on_boarding_view.h"
#include "shell/analytics_manager.h"

void StreakRewardPopUpView::SetView(const StreakRewards& days, const StreakDailyRewardModel& day,
                                    Callback<> onClaim) {
  claim = std::move(onClaim);
  dailyStreaks->Show(days);
  offeredDay->SetData(day);
  tutorial->setVisible(!OnBoardingView::IsOver());
  AnalyticsManager::FireActivity("DailyStreak");
}

void StreakRewardPopUpView::OnCloseAction() {
  if (!claimButton->isEnabled()) return;
  claimButton->setEnabled(false);
  claim();
}

void StreakRewardPopUpView::OnClaimed() {
  dailyStreaks->ShowClaimed(offeredDay->Day());
  emit claimed();
}
