#include "account/launch_screen.h"

#include "account/login_screen.h"
#include "account/selection_panel.h"
#include "api/app_config.h"
#include "engine/files.h"
#include "engine/picture.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/identity.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/vip_manager.h"

void LaunchScreen::OnFirstActive() {
  GameManager* game = GameManager::GetInstance();
  sceneHandler = qobject_cast<SceneHandler*>(parentItem());
  UIManager::Instance()->SetNavigationalTopCanvas(sceneHandler->topCanvas);
  LoadLaunchScene();
  AnalyticsManager::FirePage("LANDING");
  if (Preferences::Int("AccountDeactivated") == 1) {
    ShowAccountDeactivatedDialogue();
    Preferences::Delete("AccountDeactivated");
  }
  AnalyticsManager::FireActivity("Landing");
  game->LoadCurrentUser({this, [this, delay = sceneHandler->DelayReveal()] { OpenNextStep(); }});
}

void LaunchScreen::OpenNextStep() {
  switch (MyNextStep()) {
    case NextStep::Unknown:
      return;
    case NextStep::Name:
      return OpenPanel("Prefabs/Login/LoginPanel");
    case NextStep::Team:
      return ChooseTeam();
    case NextStep::SignUp:
      return SceneController::Get()->Data->data["hasSignedUp"].toBool()
                 ? OpenPanel("Prefabs/Login/LoginPanel")
                 : OpenSignUpForm();
    case NextStep::Home:
      return SceneController::Get()->SwitchScene(SceneType::HomeScene);
  }
}

void LaunchScreen::OpenPanel(const QString& path) {
  Templates::Create(path, this);
  go_LaunchScreenPanel->setVisible(false);
}

void LaunchScreen::OpenLoginForm(const QString& email, const QString& password) {
  const auto open = [=, this] {
    Templates::Create<LoginScreen>("Prefabs/Login/LoginPanel", this)->FillIn(email, password);
    go_LaunchScreenPanel->setVisible(false);
  };
  GameManager::GetInstance()->LoadCurrentUser(WithScreenBlocked(this, open));
}

void LaunchScreen::NewUserButtonAction() {
  const auto proceed = [this] {
    SceneOf(MyNextStep()) == SceneType::HomeScene ? SceneController::Get()->SwitchScene(SceneType::HomeScene)
                                                  : ChooseTeam();
  };
  GameManager::GetInstance()->LoadCurrentUser(WithScreenBlocked(this, proceed));
}

void LaunchScreen::ChooseTeam() {
  GameManager* game = GameManager::GetInstance();
  game->vipManager->isUserVIPEnabled = false;
  CreateSelectionPanel();
  // Ignore the result: if signing in as a guest fails, the next screen tries again once the user has chosen a
  // team.
  if (!game->IsTokenAvailable()) SignInAsGuest({this, [busy = std::make_shared<BusyIndicator>(this)] {}});
  SetActive(false);
}

void LaunchScreen::CreateSelectionPanel() {
  auto* panel = Templates::Create<SelectionPanel>("Prefabs/Login/SelectionPanel", parentItem());
  panel->landing = this;
  panel->SetData();
}

void LaunchScreen::ShowAccountDeactivatedDialogue() {
  Inform("Alert", "Your Account has been successfully deactivated",
         {.buttonTapped = {this, [this] { ExistingUserButtonAction(); }}});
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
    picture->childItems().constFirst()->setVisible(false);  // hide the logo shown while loading
    picture->SetSprite(sprite);
  };
  GameManager::GetInstance()->DownloadFile(banner.abs_image_url, AppConfig::DownloadsPath(),
                                           Files::FileNameFromUrl(banner.abs_image_url), nullptr,
                                           {picture, show});
}
