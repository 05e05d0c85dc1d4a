#pragma once
#include "api/models/card.h"
#include "api/models/contest_team.h"
#include "api/models/leader_board.h"

// A position in a team, with its card and the points that the card has scored. An empty position has an empty
// card.
struct ScoredCard {
  QString place;
  Card card;
  bool isCaptain = false;
  double points = 0;
  bool IsEmpty() const { return card.card_id.isEmpty(); }
};
using ScoredCards = std::vector<ScoredCard>;

ScoredCards ScoredCardsOf(const ContestTeamDetail& team);  // includes empty positions
ScoredCards ScoredCardsOf(const CardWiseDetail& team);     // without empty positions
// Removes empty positions and sorts the cards: the captain first, then by points.
ScoredCards BestFirst(ScoredCards team);

double PointsOf(const ScoredCards& team);
QString PointsText(double points);  // for example "1234.5", with as many decimals as necessary
