#pragma once
#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "shell/navigation/general_base.h"

// Who leads the team, and so scores twice. From here it is entered, or saved again if it has an id.
class ContestCaptainSelection : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void Open(const CreateTeamBody& team, const ContestData& contest);
};
