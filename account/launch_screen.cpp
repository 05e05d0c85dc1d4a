#include "account/launch_screen.h"

#include <QFile>
#include <QUuid>

#include "account/selection_panel.h"
#include "api/app_config.h"
#include "api/file_encryptor.h"
#include "api/me.h"
#include "engine/files.h"
#include "engine/picture.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/vip_manager.h"

LandingStep NextLandingStep(const UserDetailsResponseModel& user, const TokenModel& token) {
  const bool isGuest = user.source == SourceTypes::GUEST_SOURCE;
  if (user.on_boarding_v2 == 0 && !token.isLoggedIn) return LandingStep::Team;
  if (user.on_boarding_v2 == 1 && isGuest && token.isGuestGameSession) return LandingStep::SignUp;
  if (user.nick_name.isEmpty()) return LandingStep::SignIn;
  if (user.fav_team.isEmpty()) return LandingStep::Team;
  return isGuest ? LandingStep::SignIn : LandingStep::Home;
}

void LaunchScreen::OnFirstActive() {
  GameManager* game = GameManager::GetInstance();
  sceneHandler = qobject_cast<SceneHandler*>(parentItem());
  UIManager::Instance()->SetNavigationalTopCanvas(sceneHandler->topCanvas);
  game->dataHandler->ClearData();
  const auto session = FileEncryptor::ReadRecord<TokenModel>(AppConfig::Instance().TokenPath());
  if (session) {
    const auto route = [this, token = *session, curtain = sceneHandler->KeepCurtain()](
                           const UserDetailsResponseModel* user) { Route(user, token); };
    game->dataHandler->GetUpdatedUserDetails(false, {this, route});
  }
  LoadLaunchScene();
  AnalyticsManager::FirePage("LANDING");
  if (Preferences::Int("AccountDeactivated") == 1) {
    ShowAccountDeactivatedDialogue();
    Preferences::Delete("AccountDeactivated");
  }
  AnalyticsManager::FireActivity("Landing");
}

void LaunchScreen::Route(const UserDetailsResponseModel* user, const TokenModel& token) {
  if (!user) return;
  switch (NextLandingStep(*user, token)) {
    case LandingStep::Team:
      NewUserButtonAction(false);
      break;
    case LandingStep::SignIn:
      ExistingUserButtonAction();
      break;
    case LandingStep::Home:
      GameManager::GetInstance()->sceneController->SwitchScene(SceneType::HomeScene);
      break;
    case LandingStep::SignUp:
      Templates::Create("Prefabs/Login/SignUpMainPanel", this);
      go_LaunchScreenPanel->setVisible(false);
      break;
  }
}

void LaunchScreen::ExistingUserButtonAction() {
  Templates::Create("Prefabs/Login/LoginPanel", this);
  go_LaunchScreenPanel->setVisible(false);
}

bool LaunchScreen::GoOnAsGuest() {
  GameManager* game = GameManager::GetInstance();
  const auto session = FileEncryptor::ReadRecord<TokenModel>(AppConfig::Instance().TokenPath());
  if (!session || session->guestId.isEmpty() || Me().fav_team.isEmpty()) return false;
  game->sceneController->SwitchScene(SceneType::HomeScene);
  return true;
}

void LaunchScreen::NewUserButtonAction(bool deleteTokenData) {
  GameManager* game = GameManager::GetInstance();
  if (GoOnAsGuest()) return;
  game->vipManager->isUserVIPEnabled = false;
  CreateSelectionPanel();

  const QString session = AppConfig::Instance().TokenPath();
  if (deleteTokenData) QFile::remove(session);
  // When that fails, it is tried again once he has chosen his team.
  if (!QFile::exists(session)) SignInAsGuest({this, [wait = std::make_shared<Wait>(this)](bool) {}});
  SetActive(false);
}

void LaunchScreen::SignInAsGuest(Callback<bool> callback) {
  APIHandler* api = APIHandler::GetInstance();
  const QString guestId = QUuid::createUuid().toString(QUuid::WithoutBraces);
  const auto answered = [=](bool success, const TokenModel& reply) {
    if (success) {
      TokenModel token = reply;
      token.isLoggedIn = true;
      token.guestId = guestId;
      token.isSignedUp = token.isGuestGameSession = false;
      token.eSocialNetworkType = ESocialNetworkType::None;
      token.eLoginType = ELoginType::Guest;
      api->WriteToken(token);
      FileEncryptor::Write(AppConfig::Instance().LinkTokenPath(), ToJson(token));
    }
    callback(success);
  };
  api->UserLogin(GuestLoginModel{.loginType = APIHandler::GUEST_LOGIN_TYPE, .guestId = guestId},
                 {callback.Owner(), answered});
}

void LaunchScreen::CreateSelectionPanel() {
  auto* panel = Templates::Create<SelectionPanel>("Prefabs/Login/SelectionPanel", parentItem());
  panel->landing = this;
  panel->SetData();
}

void LaunchScreen::ShowAccountDeactivatedDialogue() {
  UIManager::Instance()->alertViewController->CreateAlert(
      "Alert", "Your Account has been successfully deactivated", AlertType::Information, {"Ok"},
      {this, [this](bool) { ExistingUserButtonAction(); }});
}

void LaunchScreen::LoadLaunchScene() {
  for (QQuickItem* holder : {dotsPanelTransform, contentTransformForCarouselBanners})
    for (QQuickItem* old : holder->childItems()) Destroy(old);
  const auto show = [this](bool success, const std::vector<BannerDetailsModel>& banners) {
    if (!success || banners.empty()) return;
    launchPageScroll->count = int(banners.size());
    launchPageScroll->pageDots.clear();
    for (const BannerDetailsModel& banner : banners) {
      AddBanner(banner, double(launchPageScroll->pageDots.size()) * launchPageScroll->pageDistance);
      launchPageScroll->pageDots << Templates::Create("Prefabs/Login/DotImage", dotsPanelTransform);
    }
    launchPageScroll->Animate(launchPageScroll->CurrentPage());
  };
  APIHandler::GetInstance()->GetBannersData("login", {this, show});
}

void LaunchScreen::AddBanner(const BannerDetailsModel& banner, double x) {
  auto* picture = Templates::Create<Picture>("Prefabs/Login/Banner", contentTransformForCarouselBanners);
  picture->setX(x);
  const auto show = [picture](const Sprite& sprite) {
    if (sprite.IsNull()) return;
    picture->childItems().constFirst()->setVisible(false);  // the placeholder
    picture->SetSprite(sprite);
  };
  GameManager::GetInstance()->DownloadFile(banner.abs_image_url, Files::Cache() + "/VEDaderi",
                                           Files::NameInAddress(banner.abs_image_url), nullptr,
                                           {picture, show});
}
