#pragma once
#include <QQmlEngine>

namespace SceneTypes {
Q_NAMESPACE
QML_NAMED_ELEMENT(SceneType)  // makes the values available in QML as SceneType.HomeScene etc.

// The app's scenes. The values are the scene numbers used by the engine.
enum class SceneType {
  None = -1,
  Video = 0,
  Launch = 1,
  Transition = 2,
  LoginScene = 3,
  HomeScene = 4,
  StoreScene = 5,
  AlbumScene = 6,
  SocialScene = 7,
  NewsFeedScene = 8,
  QuestScene = 9,
  PackwarScene = 10,
  CardHunterOrvel = 11,
  ContestScene = 12,
  TradeScene = 13,
  ProfileScene = 14,
  SettingsScene = 15,
  MysteryBoxScene = 16,
  AuctionScene = 17,
  MiniGamesScene = 18,
};
Q_ENUM_NS(SceneType)
}  // namespace SceneTypes
using SceneTypes::SceneType;

// Values for "loadTab", the parameter that selects the tab or settings row to open in a scene. They must
// match the tab order and row numbers in the scene's QML file.
namespace HomeTab {
enum { Activities, Rewards };
}
namespace StoreTab {
enum { Packs, Boxes, Coins, VIP, PowerUps, kTabs };
}
namespace AlbumTab {
enum { Collections, Starred, AllCards, Inventory, kTabs };
}
namespace SocialTab {
Q_NAMESPACE
QML_ELEMENT
enum Tab { AllUsers, Friends, Followers, Following, PrivateChat, CommunityChat, kTabs };
Q_ENUM_NS(Tab)
}  // namespace SocialTab
namespace TradeTab {
enum { Create, All, Mine, kTabs };
}
namespace AuctionTab {
enum { Create, All, Mine };
}
namespace SettingsRow {
enum { None, ReferFriend = 10 };
}
