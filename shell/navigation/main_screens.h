#pragma once
#include <optional>

#include "api/home_module.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/screen_id.h"

// Fills the area between the top bar and the tab bar.
struct MainScreen {
  SceneType scene;
  ScreenId id;
  const char* view;                // name of the template in Prefabs/Views
  std::optional<int> module = {};  // ID of the home screen's tile that opens this screen, if any
};
inline constexpr MainScreen kMainScreens[] = {
    {SceneType::HomeScene, ScreenId::Home, "HomePanel"},
    {SceneType::StoreScene, ScreenId::Store, "StorePanel"},
    {SceneType::AlbumScene, ScreenId::Album, "AlbumPanel"},
    {SceneType::SocialScene, ScreenId::Social, "SocialPanel"},
    {SceneType::NewsFeedScene, ScreenId::NewsFeed, "NewsFeedPanel"},
    {SceneType::QuestScene, ScreenId::Quest, "QuestPanel", HomeModule::Quests},
    {SceneType::PackwarScene, ScreenId::Packwars, "PackWarViewPanel", HomeModule::PackWars},
    {SceneType::CardHunterOrvel, ScreenId::CardHunterOrvel, "cardHunterView", HomeModule::CardHunter},
    {SceneType::ContestScene, ScreenId::Contest, "MultiContestPanel", HomeModule::Contests},
    {SceneType::TradeScene, ScreenId::Trade, "TradeViewPanel", HomeModule::Trading},
    {SceneType::ProfileScene, ScreenId::Profile, "ProfilePanel"},
    {SceneType::SettingsScene, ScreenId::Settings, "SettingsPanel"},
    {SceneType::MysteryBoxScene, ScreenId::MysteryBox, "MysteryBoxPanel", HomeModule::MysteryBox},
    {SceneType::AuctionScene, ScreenId::Auction, "AuctionViewPanel", HomeModule::Auctions},
    {SceneType::MiniGamesScene, ScreenId::MiniGames, "MiniGamesPanel", HomeModule::MiniGames},
};
