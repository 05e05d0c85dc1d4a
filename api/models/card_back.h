#pragma once
#include "api/models/card.h"

struct CardBackMoreInfo {
  FIELD(double, points)
  FIELD(double, rebounds)
  FIELD(double, assists)
  FIELD(double, fgc)  // field goal percentage
  FIELD(double, blocks)
  FIELD(double, steals)
  FIELD(QString, gameStatus)  // "closed" once the game is over
};

struct NextGame {
  FIELD(QString, home_team_name)
  FIELD(QString, away_team_name)
  FIELD(qint64, scheduled)  // milliseconds since 1970
};

// The statistics on the back of a card.
struct CardBackDetail {
  FIELD(QString, teamLogo)
  FIELD(QString, lastGameOpponent)
  FIELD(QString, teamBackground)
  FIELD(qint64, lastGameTime)  // milliseconds since 1970
  FIELD(CardBackMoreInfo, season)
  FIELD(CardBackMoreInfo, game)
  FIELD(QString, teamName)
  FIELD(QString, playerName)
  FIELD(double, GP)
  FIELD(double, averageGP)
  FIELD(QString, position)
  FIELD(NextGame, next_game)

  QString PlayerPosition() const { return BasicPosition(position); }
};
