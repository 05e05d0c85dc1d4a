#pragma once
#include "gameserver/core/calls.h"

// The league's newspaper: two articles a day about its games, teams, players and cards. Each article is
// generated from its number and always turns out the same, so the server doesn't have to store it.
void AddNews(Calls& calls);

// A generated article, with the IDs of the teams and players in its picture.
struct Article {
  enum Kind { Game, AboutTeam, AboutPlayer, AboutCards, AboutLeague, AboutCollectors };
  qint64 number = 0, time = 0;
  Kind kind = Game;
  QString headline, text;
  // `rival` and `rivalPlayer` are the losing team and one of its players. Only articles about games use them.
  int team = 1, player = 1, rival = 1, rivalPlayer = 1;
  QString score, group;
};
Article GenerateArticle(Database& db, qint64 number);
