#pragma once
#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "shell/navigation/general_base.h"

// Nine places, and the cards that fit in them. A team that was saved before is changed here.
class ContestTeamCreation : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void Open(const ContestData& contest, const TeamBody* saved = nullptr);
};
