#include "shell/game_manager.h"

#include <QFile>

#include "api/api_handler.h"
#include "api/device_info.h"
#include "api/hooks.h"
#include "api/me.h"
#include "engine/button.h"
#include "engine/crash_reporter.h"
#include "engine/preferences.h"
#include "engine/stage.h"
#include "shell/ads_helper.h"
#include "shell/analytics_manager.h"
#include "shell/daily_reward.h"
#include "shell/data_handler.h"
#include "shell/deep_link_manager.h"
#include "shell/engagement_service.h"
#include "shell/identity.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/notification_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/time_calculation.h"
#include "shell/time_stamps.h"
#include "shell/vip_manager.h"

namespace {

GameManager* theManager = nullptr;

}  // namespace

GameManager::GameManager(QObject* parent)
    : QObject(parent),
      uiManager(new UIManager(this)),
      sceneController(new SceneController(this)),
      apiHandler(new APIHandler(this)),
      dataHandler(new DataHandler(this)),
      vipManager(new VIPManager(this)),
      dailyReward(new DailyReward(this)),
      deepLinkManager(new DeepLinkManager(this)),
      notificationManager(new NotificationManager(this)),
      adsHelper(new AdsHelper(this)) {
  theManager = this;
  Tappable::play = [](const QString& clip) { PlaySoundManager::PlaySound(clip); };
  CrashReporter::userId = [] { return Me().source == SourceTypes::GUEST_SOURCE ? "" : Me().user_id; };
  OnNewCards.Listen({this, [this] {
                       dataHandler->GetUpdatedUserDetails(true);
                       UpdateCollectionDataInLocal();
                     }});
  dataHandler->OnUserDetails.Listen({this, [this] { ReloadCountsIfOutdated(); }});
  dataHandler->OnUserDetails.Listen({adsHelper, [this] { adsHelper->ConfigureOfferwall(); }});
  // Signing out deletes the avatars, so download them again for the next user.
  dataHandler->OnUserDetails.Listen({this, [this] { DownloadAvatarImages(); }});
  for (const char* setting : {"Sound", "Music"})
    if (!Preferences::Has(setting)) Preferences::Set(setting, 1);
  Stage::Get()->onResume.Listen({this, [this] {
                                   apiHandler->GetServerTimeStamp({});
                                   EngagementService::Send("facebook", "active");
                                   isFacebookNotified = true;
                                 }});
  apiHandler->OnSignOut.Listen({this, [this] { Logout(); }});
  ::RenewGuestSession = [] { return theManager && theManager->RenewGuestSession(); };
  apiHandler->OnRetried.Listen({this, [this] { OnNewCards(); }});
  EngagementService::performedAction.Listen({this, [this](const QString& action) { PerformAction(action); }});
}

// Opens the screen that a campaign's button links to.
void GameManager::PerformAction(const QString& action) {
  const Json json = Json::parse(action.toStdString(), nullptr, false);
  if (!json.is_object() || !json.contains("deepLink")) return;
  SetPayLoadData(JsonText(json["deepLink"]));
  GameFinishLoading();
}

GameManager::~GameManager() { theManager = nullptr; }

GameManager* GameManager::GetInstance() { return theManager; }

void GameManager::Initialize() {
  if (std::exchange(isInitialized_, true)) return;
  EngagementService::Send("app", "start");
  dataHandler->timestamps->GetLatestTimeStamps();
}

void GameManager::StartGame() {
  notificationManager->RegisterDeviceForPushNotifications();
  Preferences::Set("currentGameVersion", DeviceInfo::AppVersion());
  TimeCalculation::GameStartLocalTimeStamp = TimeCalculation::LocalTimeStamp();
  notificationManager->DidLaunchedFromRemoteNotification();
  isGameLaunched_ = true;
  DownloadAvatarImages();
  LoadCurrentUser({this, [this] { OpenFirstScene(); }});
}

// If a guest's session has expired or can't be read, signs the guest in again with the saved key.
void GameManager::LoadCurrentUser(Callback<> found) {
  const bool isSignedIn = IsTokenAvailable();
  if (isSignedIn ? MyRecord().has_value() : GuestKey().isEmpty()) return found();
  const auto answered = [=, this](bool success) {
    if (success && !isSignedIn) MyRecord().reset();
    if (success || isSignedIn != IsTokenAvailable()) return LoadCurrentUser(found);
    const auto reload = [=, this] { LoadCurrentUser(found); };
    Inform("INFORMATION", TextOf(NetworkProblem::Slow),
           {.buttonTitles = {"RELOAD"}, .closed = {found.Owner(), reload}});
  };
  if (!isSignedIn) return SignInAsGuest({found.Owner(), answered});
  const auto loaded = [answered](const UserDetailsResponseModel* user) { answered(user); };
  dataHandler->GetUpdatedUserDetails(true, {found.Owner(), loaded});
}

void GameManager::OpenFirstScene() {
  const SceneType scene = SceneOf(MyNextStep());
  deepLinkManager->IsInitialized = true;
  if (scene == SceneType::HomeScene && Me().HasFinishedTour()) {
    if (IsRegisteredUser()) {
      dailyReward->CallDailyBonusRemainingTimeAPI();
      EngagementService::Send("install", "user", {{"id", Me().user_id}});
    }
    if (DeepLinkManager::IsForStart(payLoadData_) && FollowPayload(true)) return;
  }
  sceneController->SwitchScene(scene);
}

bool GameManager::RenewGuestSession() {
  std::optional<TokenModel> session = MySession();
  if (!session || session->guestId.isEmpty()) return false;
  session->token.clear();
  session->isLoggedIn = false;
  apiHandler->WriteToken(*session);
  // Sign the guest in again. This isn't necessary during launch, because StartGame() will do it.
  if (isGameLaunched_)
    LoadCurrentUser(WithScreenBlocked(this, [this] { sceneController->SwitchScene(SceneOf(MyNextStep())); }));
  return true;
}

void GameManager::SetPayLoadData(const QString& payload) {
  payLoadData_ = payload;
  isPayloadFollowed_ = false;
}

void GameManager::GameFinishLoading() { FollowPayload(false); }

// Opens the screen that the tapped push notification or campaign links to, but only once. Opens the home
// screen instead if the linked activity is locked, or if the app is starting and the link opens no screen.
bool GameManager::FollowPayload(bool isStarting) {
  const auto& user = MyRecord();
  if (isPayloadFollowed_ || !isInitialized_ || payLoadData_.isEmpty() || !user || !user->HasFinishedTour() ||
      !IsTokenAvailable())
    return false;
  isPayloadFollowed_ = true;
  const auto followed = [=, this](DeepLinkManager::Outcome outcome) {
    if (outcome == DeepLinkManager::Refused || (outcome == DeepLinkManager::Nothing && isStarting))
      sceneController->SwitchScene(SceneType::HomeScene);
  };
  deepLinkManager->LoadPayLoadData(payLoadData_, {this, followed});
  return true;
}

bool GameManager::IsTokenAvailable() const {
  const auto session = MySession();
  return session && session->isLoggedIn;
}

bool GameManager::IsRegisteredUser() const {
  return MyNextStep() == NextStep::Home && Me().HasFinishedTour();
}

void GameManager::CreateOnboardingAlert() {
  const bool hasSignedUp = Me().HasSignedUp();
  const auto answer = [=, this](bool signUp) {
    if (signUp) return GoToSignUp(hasSignedUp);
    if (MyRecord()) MyRecord()->on_boarding_v2 = 1;
    AnalyticsManager::FireAnalyticsEvent("SignUp", {{"Status", "Denied"}});
  };
  AlertModel alert;
  alert.title = "INFORMATION";
  alert.description =
      QString(
          "REGISTER NOW TO SAVE YOUR PROGRESS & ACCESS YOUR CARDS FROM ANYWHERE, ANYTIME & ALSO "
          "EARN THE SIGN UP BONUS OF <COLOR=#F7C903FF>%1 TOLM COINS</COLOR>")
          .arg(Me().reg_coins);
  if (hasSignedUp)
    alert.description = "YOU'VE ALREADY SIGNED UP. SIGN IN TO ACCESS YOUR CARDS FROM ANYWHERE, ANYTIME!";
  alert.buttonTitles = QStringList{"GUEST USER", hasSignedUp ? "SIGN IN" : "SIGN UP"};
  alert.alertType = AlertType::Confirmation;
  alert.path = "Prefabs/Alerts/OnboardigAlertView";
  alert.buttonTapped = {this, answer};
  uiManager->alertViewController->CreateAlert(alert);
}

void GameManager::GoToSignUp(bool hasSignedUp) {
  uiManager->LogoutAction();
  sceneController->SwitchScene(SceneType::LoginScene, {{"hasSignedUp", hasSignedUp}});
}

void GameManager::OnBoardingCollectionStep(int stepCount, Callback<bool> ended) {
  const auto answered = [=, this](bool success) {
    if (success) Me().on_boarding_step_count_v2 = stepCount;
    ended(success);
  };
  dataHandler->UpdateUserDetailsToServer(0, stepCount, Me().source, WithScreenBlocked(this, answered));
}

void GameManager::OnBoardingLastStep(int stepCount, Callback<bool> ended) {
  if (auto session = MySession()) {
    session->isGuestGameSession = true;
    apiHandler->WriteToken(*session);
  }
  const UserDetailsResponseModel& user = Me();
  const Json attributes{{"on_boarding_v2", 1},
                        {"on_boarding_step_count_v2", stepCount},
                        {"source", user.source},
                        {"score", {{"coins", user.score.coins}}}};
  const auto answered = [=, this](bool success) {
    if (success) {
      Me().on_boarding_v2 = 1;
      Me().on_boarding_step_count_v2 = stepCount;
      dataHandler->GetUpdatedUserDetails(true);
    }
    ended(success);
  };
  apiHandler->UpdateUserDetails({{"attributes", JsonText(attributes)}}, WithScreenBlocked(this, answered));
}

void GameManager::HotShotTutorialCompleted() {
  if (!IsTokenAvailable()) return;
  const Json attributes{{"played_hot_shot", 1}, {"source", Me().source}};
  apiHandler->UpdateUserDetails({{"attributes", JsonText(attributes)}}, {});
}

void GameManager::PackBattleTutorialCompleted() {
  if (!IsTokenAvailable()) return;
  const UserDetailsResponseModel& user = Me();
  const Json attributes{{"score", {{"coins", user.score.coins}}},
                        {"is_pack_battle", user.is_pack_battle},
                        {"source", user.source}};
  apiHandler->UpdateUserDetails({{"attributes", JsonText(attributes)}}, {});
}

void GameManager::LogoutOrSignUp() { IsRegisteredUser() ? Logout() : GoToSignUp(Me().HasSignedUp()); }

void GameManager::ForgetUser() {
  vipManager->Forget();
  dailyReward->dailyRewardStatus.reset();
  DeletCollectionData();
  notificationManager->OnLogout();
  OnForget();
  dataHandler->ClearData();
}

void GameManager::Logout() {
  uiManager->LogoutAction();
  // Delete the guest's key as well. Otherwise, the next user of this device would be signed in to this
  // guest's account.
  for (const QString& session : {AppConfig::Instance().TokenPath(), AppConfig::Instance().LinkTokenPath()})
    QFile::remove(session);
  apiHandler->ForgetToken();
  DeleteProfilePics();
  OnLogout();
  uiManager->alertViewController->ClearAlertQueue();
  ForgetUser();
  isGameLaunched_ ? sceneController->SwitchScene(SceneType::LoginScene) : StartGame();
}

void GameManager::SendContestRankAnalytics() {
  if (user_rank > 0) AnalyticsManager::FireUserSeasonalPosition(std::exchange(user_rank, 0));
}

void GameManager::OnPasswordChanged(const QString& message) {
  Inform("Password Changed", message, {this, [this] { Logout(); }});
}
