#pragma once
#include "shell/navigation/scene_type.h"
#include "shell/navigation/screen_id.h"

// Fills the area between the top bar and the tab bar.
struct MainScreen {
  SceneType scene;
  ScreenId id;
  const char* view;  // name of the template in Prefabs/Views
};
inline constexpr MainScreen kMainScreens[] = {
    {SceneType::HomeScene, ScreenId::Home, "HomePanel"},
    {SceneType::StoreScene, ScreenId::Store, "StorePanel"},
    {SceneType::AlbumScene, ScreenId::Album, "AlbumPanel"},
    {SceneType::SocialScene, ScreenId::Social, "SocialPanel"},
    {SceneType::NewsFeedScene, ScreenId::NewsFeed, "NewsFeedPanel"},
    {SceneType::QuestScene, ScreenId::Quest, "QuestPanel"},
    {SceneType::PackwarScene, ScreenId::Packwars, "PackWarViewPanel"},
    {SceneType::CardHunterOrvel, ScreenId::CardHunterOrvel, "cardHunterView"},
    {SceneType::ContestScene, ScreenId::Contest, "MultiContestPanel"},
    {SceneType::TradeScene, ScreenId::Trade, "TradeViewPanel"},
    {SceneType::ProfileScene, ScreenId::Profile, "ProfilePanel"},
    {SceneType::SettingsScene, ScreenId::Settings, "SettingsPanel"},
    {SceneType::MysteryBoxScene, ScreenId::MysteryBox, "MysteryBoxPanel"},
    {SceneType::AuctionScene, ScreenId::Auction, "AuctionViewPanel"},
    {SceneType::MiniGamesScene, ScreenId::MiniGames, "MiniGamesPanel"},
};
