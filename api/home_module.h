#pragma once
#include <QQmlEngine>

// The activities that have a tile on the home screen. The numbers are their IDs in the server's API, in
// stored data, and in the names of their images.
namespace HomeModule {
Q_NAMESPACE
QML_ELEMENT
enum Id {
  CardHunter = 1,
  Contests = 3,
  PackWars = 4,
  Trading = 6,
  MysteryBox = 9,
  Quests = 10,
  Auctions = 11,
  MiniGames = 12,
};
Q_ENUM_NS(Id)
}  // namespace HomeModule
