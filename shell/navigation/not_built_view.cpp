#include "shell/navigation/not_built_view.h"

#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

QString NotBuiltView::Feature() const {
  switch (UIManager::Instance()->GetCurrentScreenID()) {
    case ScreenId::Home:
      return QStringLiteral("HOME");
    case ScreenId::Store:
      return QStringLiteral("STORE");
    case ScreenId::Album:
      return QStringLiteral("ALBUM");
    case ScreenId::Social:
      return QStringLiteral("SOCIAL");
    case ScreenId::NewsFeed:
      return QStringLiteral("NEWS");
    case ScreenId::Quest:
      return QStringLiteral("QUEST");
    case ScreenId::Packwars:
      return QStringLiteral("PACK BATTLE");
    case ScreenId::CardHunterOrvel:
      return QStringLiteral("CARD HUNTER");
    case ScreenId::Contest:
      return QStringLiteral("CONTEST");
    case ScreenId::Trade:
      return QStringLiteral("TRADE");
    case ScreenId::Profile:
      return QStringLiteral("PROFILE");
    case ScreenId::Settings:
      return QStringLiteral("SETTINGS");
    case ScreenId::MysteryBox:
      return QStringLiteral("MYSTERY BOX");
    case ScreenId::Auction:
      return QStringLiteral("AUCTION");
    case ScreenId::MiniGames:
      return QStringLiteral("MINI-GAMES");
    case ScreenId::None:
      break;
  }
  return {};
}

void NotBuiltView::GoHome() { SceneController::Get()->SwitchScene(SceneType::HomeScene); }
