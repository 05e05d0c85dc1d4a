#include "contests/scored_cards.h"

#include <QLocale>
#include <functional>

#include "contests/line_up.h"

ScoredCards ScoredCardsOf(const ContestTeamDetail& team) {
  ScoredCards cards;
  for (const TeamPlace& place : teamPlaces) {
    ScoredCard& card = cards.emplace_back(ScoredCard{.place = place.name});
    const std::optional<Position>& position = team.team.*place.position;
    if (!position || position->card_id.isEmpty()) continue;
    card.card = CardIn(*position);
    card.isCaptain = position->captain;
    card.points = team.points.*place.points;
  }
  return cards;
}

static Card CardOf(const CardsPoint& scored) {
  Card card = ConvertTo<Card>(scored);
  card.card_name = scored.player_name;
  return card;
}

ScoredCards ScoredCardsOf(const CardWiseDetail& team) {
  ScoredCards cards;
  for (const CardsPoint& card : team.cards_points)
    cards.push_back({card.player_position, CardOf(card), card.captain, card.points});
  return cards;
}

ScoredCards BestFirst(ScoredCards team) {
  std::erase_if(team, std::mem_fn(&ScoredCard::IsEmpty));
  std::ranges::stable_sort(team, std::greater(),
                           [](const ScoredCard& card) { return std::pair(card.isCaptain, card.points); });
  return team;
}

double PointsOf(const ScoredCards& team) {
  double points = 0;
  for (const ScoredCard& card : team) points += card.points;
  return qRound64(points * 100) / 100.0;
}

QString PointsText(double points) {
  QLocale locale;
  locale.setNumberOptions(QLocale::OmitGroupSeparator);
  return locale.toString(points, 'g', QLocale::FloatingPointShortest);
}
