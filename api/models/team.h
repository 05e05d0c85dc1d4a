#pragma once
#include "api/record.h"

struct TeamDetailsModel {
  FIELD(int, id)
  FIELD(QString, teamId)
  FIELD(QString, name)
  FIELD(QString, market)  // its city or region
  FIELD(QString, logo)
  FIELD(bool, hideInOb)  // not among the teams that the user can choose from

  QString FullTeamName() const { return market.toUpper() + " " + name.toUpper(); }
};

struct TeamsZipModel {
  FIELD(QString, zip_url)  // the archive of logos
  FIELD(std::vector<TeamDetailsModel>, list)
  FIELD(QString, zip_last_modified_time)
};
