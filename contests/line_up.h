#pragma once
#include <QObject>
#include <QQmlEngine>
#include <array>
#include <optional>

#include "api/models/card.h"
#include "api/models/contest.h"
#include "api/models/contest_team.h"

// One of the nine places of a team, and where each record has it.
struct TeamPlace {
  const char *name, *key;  // "PG", and the server's word for it
  std::optional<Position> CreateTeamBody::*position;
  double CardPoints::*points;
  int ContestTeamData::*multiplier;
  bool isFlex = false;  // any player fits
};
extern const std::array<TeamPlace, 9> teamPlaces;

// The card that stands in a place of a saved team.
Card CardIn(const Position& position);

// The team that is being made: nine places, each with a card or none. That is all there is to know about it;
// marks, counters, the budget that is left and what is sent follow from it.
class LineUp : public QObject {
  Q_OBJECT
  QML_ANONYMOUS
  Q_PROPERTY(int budget READ Budget NOTIFY changed)
  Q_PROPERTY(int left READ Left NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)
  Q_PROPERTY(bool isReady READ IsReady NOTIFY changed)
 public:
  static constexpr int kPlaces = int(teamPlaces.size()), kFewest = 4;

  explicit LineUp(QObject* parent) : QObject(parent) {}
  void Begin(int budget, const CreateTeamBody* saved = nullptr);

  const std::optional<Card>& At(int place) const { return places_[place]; }
  void Put(int place, const Card& card);
  void TakeOut(int place);
  int PlaceOf(const Card& card) const;            // of this very copy; -1: it isn't in the team
  int PlaceOfPlayer(int player_global_id) const;  // whatever his card is; -1

  // Why it can't stand there, in the words for the user; none: it can.
  QString Objection(int place, const Card& card) const;
  // The card as the grid shows it: held by this team, or by nothing.
  Card Marked(Card card) const;

  int Budget() const { return budget_; }
  int Left() const;  // of the budget
  int Count() const;
  bool IsReady() const { return Count() >= kFewest; }

  QString TeamId() const { return team_id_.value_or(QString()); }  // none: it is a new one

  // What is sent for it, without a captain; of a team that was saved before, with its id.
  CreateTeamBody Body(const ContestData& contest) const;

 signals:
  void changed();

 private:
  int budget_ = 0;
  std::optional<QString> team_id_;
  std::array<std::optional<Card>, kPlaces> places_;
};
