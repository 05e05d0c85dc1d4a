#include "home/home_view.h"

#include <QFile>

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "engine/preferences.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/notification_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/vip_manager.h"

void HomeView::OnOpened(const QVariantMap& data) {
  deepLinkData = data.value("Data").value<Others>();
  opensRewardsTab = data.value("loadTab").toInt() == HomeTab::Rewards;
  UpdateUserDetails();
}

void HomeView::OnFirstActive() {
  GameManager* game = GameManager::GetInstance();
  AnalyticsManager::FirePage("HOME");
  for (const char* campaign : {"Launch", "Home"}) AnalyticsManager::FireActivity(campaign);
  game->dataHandler->OnUserDetails.Listen({this, [this] {
                                             UpdateUserDetails();
                                             LoadForUser();
                                           }});
  game->dataHandler->OnScoreUpdate.Listen({this, [this] { UpdateScore(); }});
  const auto updateAlbum = [this, game] {
    album.Update(*game);
    emit changed();
  };
  game->OnCounterPercentage.Listen({this, updateAlbum});
  updateAlbum();

  game->vipManager->CheckUserVIP();
  LoadForUser();
  Frames::After(this, 0.4, [this] { PlayLaunchAnimations(); });
  Frames::After(this, 1.2, [this] { CallSpinWheelAPI(); });
}

void HomeView::PlayLaunchAnimations() {
  Frames::After(this, 0.6, [this] { animatorComponent->Play("Launch"); });
  Frames::After(this, 1, [] { PlaySoundManager::PlaySound(ESoundEffect::home_launch); });
  if (!deepLinkData.t.isEmpty()) {
    if (opensRewardsTab) homeMiddleSectionView->RewardsAnimation();
    if (deepLinkData.t == "spin_wheel") LoadSpinWheel();
  }
  offers->Load();
}

// Loads everything that depends on the user's record, as soon as the record is available.
void HomeView::LoadForUser() {
  GameManager* game = GameManager::GetInstance();
  if (!MyRecord() || isUserLoaded) return;
  isUserLoaded = true;
  const UserDetailsResponseModel& user = Me();
  if (game->albums.empty())
    game->GetAlbum({this, [game] { game->GetCollection("all"); }});
  else
    game->GetCollection("all");

  const bool isTourOver = OnBoardingView::IsOver();
  if (isTourOver || user.on_boarding_step_count_v2 > OnBoardingView::Welcome)
    streakRow->SetStreakRewardsData();
  if (isTourOver && !user.is_pack_battle && Preferences::Has("PackBattleTutorial")) {
    Me().is_pack_battle = 1;
    game->PackBattleTutorialCompleted();
  }
  AnalyticsManager::FireUserInfo(user, game->notificationManager->deviceToken,
                                 game->vipManager->isUserVIPEnabled, game->IsRegisteredUser(), false);
  if (user.source != SourceTypes::GUEST_SOURCE)
    EngagementService::Send("install", "user", {{"id", user.user_id}});
  homeModulesController->LoadModuleAlerts();
  if (!isTourOver) return OnBoardingView::Begin(this);
  if (!game->IsRegisteredUser() && (game->claimedFreePWPack || game->claimedFreeSleeves)) {
    game->claimedFreePWPack = game->claimedFreeSleeves = false;
    game->CreateOnboardingAlert();
  }
}

void HomeView::UpdateUserDetails() {
  GameManager* game = GameManager::GetInstance();
  const UserDetailsResponseModel& user = Me();
  nickName = Markup::Escape(user.nick_name.toUpper());
  team = Markup::Escape(game->GetTeamName(user.team_id.toInt()));
  game->GetProfilePic(user.profile_picture, true, user.nick_name,
                      {profilePic, [this](const Sprite& picture) { profilePic->SetSprite(picture); }});
  game->GetTeamLogo(user.team_id, {teamLogo, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  badgesCount = user.badge_count;
  UpdateScore();
}

void HomeView::UpdateScore() {
  cardsCount = Me().score.cards;
  xpCount = Me().score.xp_points;
  emit changed();
}

void HomeView::OnRemoveLastSubView() {
  subScreenCover.reset();
  GameManager::GetInstance()->dataHandler->GetUpdatedUserDetails(true);
  CallSpinWheelAPI();
}

void HomeView::OpenStore() {
  // During the tour for new users, the navigation bars are disabled, so the user couldn't get back from the
  // store.
  if (!OnBoardingView::IsOver()) return;
  GameManager::GetInstance()->storeDriven = "ClickOnStore";
  AnalyticsManager::FireAnalyticsEvent("VisitStore", {{"VisitThrough", "ClickOnStore"}});
  SceneController::Get()->SwitchScene(SceneType::StoreScene);
}

void HomeView::OpenProfileView() {
  if (!OnBoardingView::IsOver()) return;
  AnalyticsManager::FireAnalyticsEvent("HomeClicks", {{"TapOn", "Profile"}});
  SceneController::Get()->SwitchScene(SceneType::ProfileScene);
}

void HomeView::OpenFreeCoins() {
  if (OnBoardingView::IsOver()) UIManager::Instance()->CreateSubScreen("Prefabs/Store/OfferwallPanel");
}

// Loads the prize wheels and the pictures on them in advance, so that the wheel opens without delay.
void HomeView::CallSpinWheelAPI() {
  mSpinsData.reset();
  const auto fetched = [this](bool success, const WheelsData& wheels) {
    if (!success) return;
    mSpinsData = wheels;
    for (const Spins* wheel : {&wheels.regular, &wheels.vip}) {
      for (const WheelRewardsData& reward : wheel->spin_wheel_data) {
        const CommonRewardType kind = reward.RewardType();
        const QString url = kind == CommonRewardType::Pack    ? reward.image_url
                            : kind == CommonRewardType::Cards ? reward.thumb_image_url
                                                              : QString();
        const QString file = RemoteImageBehaviour::CacheFile(url);
        if (!file.isEmpty() && !QFile::exists(file))
          APIHandler::GetInstance()->DownloadTexture(url, file, {});
      }
    }
  };
  APIHandler::GetInstance()->GetSpinWheelData({this, fetched});
}

void HomeView::LoadSpinWheel() {
  if (!OnBoardingView::IsOver()) return;
  if (mSpinsData) return InstantiateSpin();
  const auto fetched = [this](bool success, const WheelsData& wheels) {
    if (!success) return;
    mSpinsData = wheels;
    InstantiateSpin();
  };
  APIHandler::GetInstance()->GetSpinWheelData(WithScreenBlocked(this, fetched));
}

void HomeView::InstantiateSpin() {
  constexpr size_t kSegments = 8;
  if (mSpinsData->regular.spin_wheel_data.size() != kSegments ||
      mSpinsData->vip.spin_wheel_data.size() != kSegments)
    return Inform("INFORMATION", "SPIN WHEEL NOT AVAILABLE NOW. PLEASE TRY AGAIN LATER");
  if (BaseView* wheel = UIManager::Instance()->CreateSubScreen("Prefabs/SpinWheel/SpinWheelPanel"))
    wheel->OnOpened({{"Data", QVariant::fromValue(*mSpinsData)}});
}
