#pragma once
#include <QObject>
#include <QQmlEngine>
#include <array>
#include <optional>

#include "api/models/card.h"
#include "api/models/contest.h"
#include "api/models/contest_team.h"

// One of a team's nine positions, with pointers to its fields in the API models.
struct TeamPlace {
  const char *name, *key;  // for example "PG" on screen and "point_guard" in requests
  std::optional<Position> CreateTeamBody::*position;
  double CardPoints::*points;
  int ContestTeamData::*multiplier;
  bool isFlex = false;  // accepts players of any position
};
extern const std::array<TeamPlace, 9> teamPlaces;

// Returns the card that a saved team has in this position.
Card CardIn(const Position& position);

// The team that the user is building: nine positions, each with a card or empty. The remaining budget, the
// selection in the card list and the request to the server are all derived from these positions.
class LineUp : public QObject {
  Q_OBJECT
  QML_ANONYMOUS
  Q_PROPERTY(int budget READ Budget NOTIFY changed)
  Q_PROPERTY(int left READ Left NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)
  Q_PROPERTY(bool isReady READ IsReady NOTIFY changed)
 public:
  static constexpr int kPlaces = int(teamPlaces.size()), kMinCards = 4;

  explicit LineUp(QObject* parent) : QObject(parent) {}
  void Begin(int budget, const CreateTeamBody* saved = nullptr);

  const std::optional<Card>& At(int place) const { return places_[place]; }
  void Put(int place, const Card& card);
  void TakeOut(int place);
  // Returns which of the team's nine positions contains this card, from 0 to 8, or -1 if none does.
  int PlaceOf(const Card& card) const;
  // Returns which position contains a card of this player, from 0 to 8, or -1 if none does.
  int PlaceOfPlayer(int player_global_id) const;

  // Returns an error message for the user if the card can't be put in this position, otherwise an empty
  // string.
  QString PlacementError(int place, const Card& card) const;
  // Returns a copy of the card that is marked as locked if the card is on this team, and as unlocked if it
  // isn't. The card list shows locked cards as selected.
  Card Marked(Card card) const;

  int Budget() const { return budget_; }
  int Left() const;  // remaining budget
  int Count() const;
  bool IsReady() const { return Count() >= kMinCards; }

  QString TeamId() const { return team_id_.value_or(QString()); }  // empty for a new team

  // Returns the request that saves the team. The caller must add the captain. If the team was saved before,
  // the request includes its ID.
  CreateTeamBody Body(const ContestData& contest) const;

 signals:
  void changed();

 private:
  int budget_ = 0;
  std::optional<QString> team_id_;
  std::array<std::optional<Card>, kPlaces> places_;
};
