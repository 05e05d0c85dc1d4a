#include "home/streak_row.h"

#include "api/api_handler.h"
#include "engine/day.h"
#include "home/achievement_controller.h"
#include "home/streak_reward_pop_up_view.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "store/open_pack.h"

static void RunWhenIdle(const Callback<>& callback) {
  UIManager::Instance()->alertViewController->RunWhenIdle(callback);
}

void StreakRow::OnCreated() {
  for (StreakRewardCell* cell : dailyStreaks->cells)
    connect(cell, &StreakRewardCell::tapped, this, &StreakRow::SetStreakRewardsData);
}

void StreakRow::SetStreakRewardsData() {
  // Loads the days again before offering a reward, because a day may have been claimed or a new one may have
  // started while other pop-ups were open.
  const auto offer = [this] { Load({this, [this](const StreakRewards& days) { Offer(days); }}); };
  Load({this, [=, this] { RunWhenIdle({this, offer}); }});
}

void StreakRow::Load(Callback<const StreakRewards&> then) {
  const auto show = [=, this](const StreakRewards& days) {
    if (days.empty()) return RetryIfTimedOut(this, [=, this] { Load(then); });
    dailyStreaks->Show(days);
    streakLength = int(std::ranges::count_if(days, &StreakDailyRewardModel::enabled));
    emit changed();
    // Offers the next day's reward when that day starts, even if this row is hidden. If a pop-up is open,
    // waits until it's closed.
    const auto count = [this](qint64 left) {
      if (!left) RunWhenIdle({this, [this] { SetStreakRewardsData(); }});
    };
    dayEndCountdown.Begin(Day::Of(ServerClock::Now()).ends + 1, {&dayEndCountdown, count});
    then(days);
  };
  GameManager::GetInstance()->dataHandler->OnStreakRewardAPI({this, show});
}

void StreakRow::Offer(const StreakRewards& days) {
  if (popUp) return;
  const auto day =
      std::ranges::find_if(days, [](const auto& model) { return model.enabled && !model.claimed; });
  if (day == days.end()) return AchievementController::CheckIfAchievementIsUnlocked();
  AnalyticsManager::FireAnalyticsEvent("DailyStreak", {{"Claimed", QString("Day %1").arg(day->order)}});
  PlaySoundManager::PlaySound(ESoundEffect::daily_streak_reward_popup);
  popUp = PopUpView::Open<StreakRewardPopUpView>("Prefabs/Home/StreakRewardPopUp");
  if (popUp) popUp->SetView(days, *day, {this, [this, day = *day] { OnRewardClaim(day); }});
}

void StreakRow::OnRewardClaim(const StreakDailyRewardModel& day) {
  GameManager* game = GameManager::GetInstance();
  const auto answered = [day, row = QPointer(this)](bool success, const PackDetail* pack,
                                                    const std::vector<Card>& cards) {
    if (success) return AddRewards(row, day, pack, cards);
    if (row) {
      Destroy(row->popUp);
      row->Load();
    }
    AchievementController::CheckIfAchievementIsUnlocked();
  };
  // Clears the cached days, because if the request fails, the app can't tell whether the day has been
  // claimed.
  game->dataHandler->ForgetStreakRewards();
  APIHandler::GetInstance()->UpdateStreakReward(day.order, WithScreenBlocked(game, answered));
}

// Adds the day's rewards to the user's balance. `row` is null if the user has left this screen.
void StreakRow::AddRewards(const QPointer<StreakRow>& row, const StreakDailyRewardModel& day,
                           const PackDetail* pack, const std::vector<Card>& cards) {
  GameManager* game = GameManager::GetInstance();
  AnalyticsManager::FireActivity("DailyStreak");
  const QPointer<StreakRewardPopUpView> popUp = row ? row->popUp : nullptr;
  if (row) row->dailyStreaks->ShowClaimed(day.order);
  if (popUp) popUp->OnClaimed();
  for (const Reward& reward : day.rewards) {
    const CommonRewardType kind = reward.RewardType();
    // Packs aren't added to the inventory, because they are opened right away.
    if (kind == CommonRewardType::Pack) continue;
    game->dataHandler->AddLocalUserScore(kind, reward.count, "DailyStreak");
    if (kind == CommonRewardType::Coins && popUp) CoinsMovingAnimation::Play(popUp->offeredDay);
  }
  const Callback<> finished(game, [] { AchievementController::CheckIfAchievementIsUnlocked(); });
  std::function<void()> next = finished;
  if (pack) {
    game->dataHandler->AddLocalUserScore(CommonRewardType::Cards, int(cards.size()), "DailyStreak");
    game->OnNewCards();
    next = [opening = PackOpening{*pack, cards, 0, finished}] { OpenPack(opening); };
  }
  // Closes the pop-up after a delay, so that the user can see the reward.
  constexpr double kClaimedSeconds = 1.2;
  Frames::After(game, kClaimedSeconds, [popUp, next] {
    Destroy(popUp);
    next();
  });
}
