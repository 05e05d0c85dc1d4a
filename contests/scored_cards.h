#pragma once
#include "api/models/card.h"
#include "api/models/contest_team.h"
#include "api/models/leader_board.h"

// A card of a team and what it has scored, or a place that is empty.
struct ScoredCard {
  QString place;
  Card card;
  bool isCaptain = false;
  double points = 0;
  bool IsEmpty() const { return card.card_id.isEmpty(); }
};
using ScoredCards = std::vector<ScoredCard>;

ScoredCards ScoredCardsOf(const ContestTeamDetail& team);  // for each of the nine places
ScoredCards ScoredCardsOf(const CardWiseDetail& team);     // as many as there are
// Without the empty places: the captain, then whoever has scored most.
ScoredCards BestFirst(ScoredCards team);

double PointsOf(const ScoredCards& team);
QString PointsText(double points);  // "1234.5": as many decimals as there are
