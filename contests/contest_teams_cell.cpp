#include "contests/contest_teams_cell.h"

#include "api/api_handler.h"
#include "contests/line_up.h"

void ContestTeamsCell::SetData(const ContestTeamData& team, int budget, Callback<> tapped) {
  if (team.team_id != team_.team_id) cards_.clear();
  team_ = team;
  budget_ = budget;
  tapped_ = std::move(tapped);
  emit changed();
  emit cardsLoaded();
  FetchCards();
}

void ContestTeamsCell::FetchCards() {
  const auto show = [this, id = team_.team_id](bool success, const ContestTeamDetail& team) {
    if (!success || id != team_.team_id) return;  // the row has been reused for another team
    cards_ = ScoredCardsOf(team);
    emit cardsLoaded();
  };
  APIHandler::GetInstance()->GetContestTeamDetailsWithPoints(team_.team_id, {this, show});
}

void ContestTeamsCell::Fill(CardFace* face, int place) const {
  const bool hasCard = !cards_.empty() && !cards_[place].IsEmpty();
  face->setVisible(hasCard);
  if (hasCard) face->Show(cards_[place].card, false);
}

QVariantList ContestTeamsCell::Places() const {
  QVariantList places;
  for (const TeamPlace& place : teamPlaces) places << team_.*place.multiplier;
  return places;
}

QString ContestTeamsCell::Points() const {
  const double points = PointsOf(cards_);
  return points > 0 ? PointsText(points) : QString();
}
