#pragma once

// All main screens. The first five are also the tabs in the bottom bar.
enum class ScreenId {
  Home = 0,
  Store = 1,
  Album = 2,
  Social = 3,
  NewsFeed = 4,
  Quest = 5,
  Packwars = 6,
  CardHunterOrvel = 7,
  Contest = 8,
  Trade = 9,
  Profile = 10,
  Settings = 11,
  MysteryBox = 12,
  None = 13,
  Auction = 14,
  MiniGames = 15,
};
