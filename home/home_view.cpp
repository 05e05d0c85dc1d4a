#include "home/home_view.h"

#include "engine/markup.h"
#include "home/on_boarding_view.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"

void HomeView::OnOpened(const QVariantMap& data) {
  deepLinkData = data.value("Data").value<Others>();
  if (data.value("loadTab").toInt() == 1) homeMiddleSectionView->RewardsAnimation();
}

void HomeView::OnFirstActive() {
  GameManager* game = GameManager::GetInstance();
  game->dailyReward->CallDailyBonusRemainingTimeAPI();
  packTimerHandler->SetFreePackTimer();
  game->dataHandler->GetUpdatedUserDetails(
      true, {this, [this, curtain = sceneHandler->KeepCurtain()](const UserDetailsResponseModel* user) {
               OnUser(user);
             }});
}

void HomeView::OnUser(const UserDetailsResponseModel* user) {
  if (!user) return;
  UpdateUserDetails(*user);
  homeModulesController->LoadModuleAlerts();
  streakRow->SetStreakRewardsData();
  offers->Load();
  // Nothing more is asked of a newcomer: the bars are his from now on.
  if (!OnBoardingView::IsOver())
    GameManager::GetInstance()->OnBoardingLastStep(user->on_boarding_step_count_v2);
}

void HomeView::UpdateUserDetails(const UserDetailsResponseModel& user) {
  GameManager* game = GameManager::GetInstance();
  nickName = Markup::Escape(user.nick_name.toUpper());
  team = game->GetTeamName(user.team_id.toInt());
  cardsCount = user.score.cards;
  xpCount = user.score.xp_points;
  badgesCount = user.badge_count;
  game->GetProfilePic(user.profile_picture, true, user.nick_name,
                      {profilePic, [this](const Sprite& picture) { profilePic->SetSprite(picture); }});
  game->GetTeamLogo(user.team_id, {teamLogo, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  emit changed();
}

void HomeView::OpenStore() {
  GameManager::GetInstance()->storeDriven = "ClickOnStore";
  SceneController::Get()->SwitchScene(SceneType::StoreScene);
}

void HomeView::OpenProfileView() {
  if (OnBoardingView::IsOver()) SceneController::Get()->SwitchScene(SceneType::ProfileScene);
}

void HomeView::LoadSpinWheel() {
  if (OnBoardingView::IsOver()) Inform("INFORMATION", "SPIN WHEEL NOT AVAILABLE NOW. PLEASE TRY AGAIN LATER");
}
