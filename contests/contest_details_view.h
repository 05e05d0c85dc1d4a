#pragma once
#include "api/models/contest.h"
#include "shell/navigation/general_base.h"

// A contest that the user has joined: his teams, how all teams stand, and the games.
class ContestDetailsView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void Open(const ContestData& contest, int panel);
};
