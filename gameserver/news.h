#pragma once
#include "gameserver/calls.h"

// The league's paper: two articles a day, about what there is in the league. Each grows from its number
// alone, so that it reads the same whenever somebody asks, and nothing needs to be kept.
void AddNews(Calls& calls);

// What a picture of an article is to show.
struct Article {
  enum Kind { Game, AboutTeam, AboutPlayer, AboutCards, AboutLeague, AboutCollectors };
  qint64 number = 0, time = 0;
  Kind kind = Game;
  QString headline, text;
  int team = 1, player = 1, rival = 1, rivalPlayer = 1;  // the second pair only in a game
  QString score, group;
};
Article GrowArticle(Database& db, qint64 number);
