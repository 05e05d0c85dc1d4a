#pragma once
#include "api/record.h"

struct TeamDetailsModel {
  FIELD(int, id)
  FIELD(QString, teamId)
  FIELD(QString, name)
  FIELD(QString, market)  // the team's city or region
  FIELD(QString, logo)
  FIELD(bool, hideInOb)  // hidden from lists where users choose a team

  QString FullTeamName() const { return market.toUpper() + " " + name.toUpper(); }
};

struct TeamsZipModel {
  FIELD(QString, zip_url)  // URL of a ZIP archive of team logos
  FIELD(std::vector<TeamDetailsModel>, list)
  FIELD(QString, zip_last_modified_time)
};
