#include "home/on_boarding_view.h"

#include "api/me.h"
#include "engine/button.h"
#include "engine/templates.h"
#include "home/home_view.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"

namespace {

constexpr int kFinishedStep = 11;  // the step that the server stores when the tour is over

QPointer<OnBoardingView> currentTour;

DataHandler* Data() { return GameManager::GetInstance()->dataHandler; }

QString HintFor(OnBoardingView::Step step) {
  switch (step) {
    case OnBoardingView::RewardsTab:
      return "CLAIM YOUR SURPRISE REWARDS";
    case OnBoardingView::FreeCoins:
      return "GRAB YOUR FREE COINS";
    case OnBoardingView::FreePack:
      return "CLAIM YOUR FREE PACK";
    default:
      return "GO TO ACTIVITY TO EXPLORE TOLM GAMES";
  }
}

// Reports to analytics that the tour moves on to `next`. Each event is named after the step that has just
// ended.
void Report(OnBoardingView::Step next) {
  static constexpr const char* kNames[] = {"Step2_Welcome", "Step3_Rewards_Tap", "Step4_Free_Coins",
                                           "Step5_Free_Pack", "Step6_Activity_Tap"};
  AnalyticsManager::FireAnalyticsEvent("OnboardingTutorial",
                                       {{"Steps", kNames[next - OnBoardingView::RewardsTab]}});
}

}  // namespace

bool OnBoardingView::IsOver() { return Me().HasFinishedTour(); }

// Checks the running tour instead of the user's record, because the record may still contain an earlier step.
bool OnBoardingView::IsStepReached(Step step) {
  return IsOver() || (currentTour && currentTour->stepCount >= step);
}

void OnBoardingView::OnDone(Step step) {
  if (currentTour && currentTour->stepCount == step) currentTour->NextStepButtonAction();
}

void OnBoardingView::Begin(HomeView* home) {
  QQuickItem* canvas = home->sceneHandler->topCanvas;
  currentTour = Templates::Create<OnBoardingView>("Prefabs/Views/OnBoardingView", canvas);
  if (!currentTour) return;
  FillParent(currentTour, canvas);
  currentTour->home_ = home;
  currentTour->SetStep(Step(qBound<int>(Welcome, Me().on_boarding_step_count_v2, ActivitiesTab)));
  currentTour->showTask_ = RunTask(currentTour, currentTour->Show());
}

void OnBoardingView::End() {
  if (!currentTour) return;
  currentTour->home_->streakRow->SetStreakRewardsData();
  currentTour->GoTo(Over);
}

Task OnBoardingView::Show() {
  // Waits until the user has closed all alerts, such as error messages.
  while (UIManager::Instance()->alertViewController->GetAlertQueueCount()) co_await Seconds(0.1);
  co_await Seconds(0.5);
  if (stepCount == Welcome) {
    Data()->ResetHomeModules();
    welcome->setVisible(true);
    co_return;
  }
  HomeMiddleSectionView* middle = home_->homeMiddleSectionView;
  if (stepCount > RewardsTab) middle->RewardsAnimation();
  co_await Seconds(0.5);
  // If the user has just claimed the free pack, waits until the pack opening is over.
  while (LoadingSpinner::IsLoaderIsRunning() || BackHandler::Find(BackPriority::Busy)) co_await Seconds(0.1);
  QQuickItem* control = middle->ControlOf(stepCount);
  if (auto* gift = qobject_cast<ClaimTile*>(control)) co_return PointAtGift(gift);
  hand->PointAt(FindBelow<Button>(control), HintFor(stepCount));
}

// Points the hand at `gift`, which is either the free coins or the free pack. Skips this step if the user
// can't claim it now, or if the server doesn't reply in time.
void OnBoardingView::PointAtGift(ClaimTile* gift) {
  constexpr double kTimeout = 10;
  const auto pointIfReady = [=, this] {
    if (LoadingSpinner::IsLoaderIsRunning() || !gift->IsKnown()) return;
    Frames::Stop(giftTimeout_);
    gift->canClaim ? hand->PointAt(FindBelow<Button>(gift), HintFor(stepCount)) : NextStepButtonAction();
  };
  giftConnection_ = connect(gift, &ClaimTile::changed, this, pointIfReady);
  giftTimeout_ = Frames::After(this, kTimeout, [this] { NextStepButtonAction(); });
  pointIfReady();
}

void OnBoardingView::SetStep(Step step) {
  stepCount = step;
  home_->homeMiddleSectionView->packTimerHandler->SetHeld(step < FreePack);
}

void OnBoardingView::NextStepButtonAction() {
  Report(Step(stepCount + 1));
  GoTo(Step(stepCount + 1));
}

void OnBoardingView::SkipButtonAction() {
  Confirm("Information", "Do you want to skip the tour?", {"NO", "YES"},
          {this, [this] { GoTo(RewardsTab); }});
}

void OnBoardingView::GoTo(Step next) {
  showTask_.Stop();
  disconnect(giftConnection_);
  Frames::Stop(giftTimeout_);
  welcome->setVisible(false);
  hand->Hide();
  const auto answered = [=, this](bool success) {
    if (success) SetStep(next);
    if (stepCount == Over) return Destroy(this);
    if (success && next == RewardsTab) home_->streakRow->SetStreakRewardsData();
    showTask_ = RunTask(this, Show());
  };
  GameManager* game = GameManager::GetInstance();
  next == Over ? game->OnBoardingLastStep(kFinishedStep, {this, answered})
               : game->OnBoardingCollectionStep(next, {this, answered});
}
