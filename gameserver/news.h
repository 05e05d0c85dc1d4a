#pragma once
#include "gameserver/calls.h"

// The league's newspaper: two articles a day about its games, teams, players and cards. An article is
// generated from its number alone. It always reads the same, so the server doesn't have to store it.
void AddNews(Calls& calls);

// An article, and what its picture shows.
struct Article {
  enum Kind { Game, AboutTeam, AboutPlayer, AboutCards, AboutLeague, AboutCollectors };
  qint64 number = 0, time = 0;
  Kind kind = Game;
  QString headline, text;
  int team = 1, player = 1, rival = 1, rivalPlayer = 1;  // rival and rivalPlayer are only used for games
  QString score, group;
};
Article GenerateArticle(Database& db, qint64 number);
