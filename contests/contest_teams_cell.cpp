#include "contests/contest_teams_cell.h"

#include "contests/line_up.h"

void ContestTeamsCell::SetData(const ContestTeamData& team, int budget, Callback<> tapped) {
  team_ = team;
  budget_ = budget;
  tapped_ = std::move(tapped);
  emit changed();
}

QVariantList ContestTeamsCell::Places() const {
  QVariantList places;
  for (const TeamPlace& place : teamPlaces) places << team_.*place.multiplier;
  return places;
}
