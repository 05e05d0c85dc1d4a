#include "shell/navigation/bottom_menu_view.h"

#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"

namespace {

struct Tab {
  const char* name;
  SceneType scene;
  bool returnsToStart = false;  // tapping the selected tab again calls ReturnToStart()
};
constexpr Tab kTabs[] = {
    {"Home", SceneType::HomeScene, true},        {"Store", SceneType::StoreScene, true},
    {"Collection", SceneType::AlbumScene, true}, {"Social", SceneType::SocialScene},
    {"News", SceneType::NewsFeedScene},
};

// Returns the name of the activity on this screen if the user must confirm leaving it, otherwise an empty
// string.
QString GetModuleName(ScreenId screen) {
  switch (screen) {
    case ScreenId::Quest:
      return QStringLiteral("QUEST");
    case ScreenId::Packwars:
      return QStringLiteral("PACK BATTLE");
    case ScreenId::CardHunterOrvel:
      return QStringLiteral("CARD HUNTER");
    case ScreenId::Contest:
      return QStringLiteral("CONTEST");
    case ScreenId::Auction:
      return QStringLiteral("AUCTION");
    default:
      return {};
  }
}

}  // namespace

void BottomMenuView::OnCreated() {
  SceneController::Get()->OnSceneLoadingFinished.Listen({this, [this] { OnSceneLoaded(); }});
}

void BottomMenuView::OnSceneLoaded() {
  selectedTab_ = int(UIManager::Instance()->GetCurrentScreenID());
  emit changed();
}

void BottomMenuView::TapAction(int index) {
  UIManager* ui = UIManager::Instance();
  if (SceneController::Get()->IsSceneLoading() || !IsBarPartEnabled(BarPart::Tab)) return;
  GameManager* game = GameManager::GetInstance();
  if (index == int(ScreenId::Social) && !game->IsRegisteredUser()) {
    PlaySoundManager::PlaySound(ESoundEffect::bottom_modules_tap);
    return game->CreateOnboardingAlert();
  }
  if (index == selectedTab_) {
    if (!kTabs[index].returnsToStart) return;
    return LeaveAfterConfirming(BarPart::Tab, [ui] {
      ui->BackToPreviousScreen();
      ui->CurrentView()->ReturnToStart();
    });
  }
  const QString module = GetModuleName(ui->GetCurrentScreenID());
  if (module.isEmpty()) return LeaveAfterConfirming(BarPart::Tab, [this, index] { SwitchModule(index); });
  Confirm("ALERT", QString("ARE YOU SURE YOU WANT TO EXIT\n%1 ?").arg(module), {"NO", "YES"},
          {this, [this, index] { SwitchModule(index); }}, {.isLeftDefault = true});
}

void BottomMenuView::SwitchModule(int index) {
  PlaySoundManager::PlaySound(ESoundEffect::bottom_modules_tap);
  AnalyticsManager::FireAnalyticsEvent(QStringLiteral("HomeClicks"), {{"TapOn", kTabs[index].name}});
  if (kTabs[index].scene == SceneType::StoreScene)
    GameManager::GetInstance()->storeDriven = QStringLiteral("StoreIcon");
  selectedTab_ = index;
  emit changed();
  SceneController::Get()->SwitchScene(kTabs[index].scene);
}
