#pragma once
#include <QObject>
#include <functional>
#include <optional>

#include "api/models/card_hunter.h"
#include "engine/location.h"

// Cards that lie in the street, for this player alone. After a while on the map, or a walk, a few pop up
// around him. Once he has caught them, left them behind or let them lie for too long, the next ones are on
// their way.
class InstantCards : public QObject {
  Q_OBJECT
 public:
  using QObject::QObject;

  void OnMapShown();
  // Each frame in which he sees the map. The league asks for its centre.
  void Step(double seconds, Place player, Place centre);
  // Each has its own place in `geometry`, as a venue has.
  const std::vector<CardHunterPoints>& Cards() const { return cards_; }
  // How much of a card would be hidden there: they pop up where they are seen best.
  std::function<double(Place)> hides = [](Place) { return 0; };
  // It was caught, or is not to be had. Nothing happens when it is none of these.
  void DestroyInstantVenuCard(const QString& id);

 signals:
  void changed();

 private:
  void CheckTimerAndDistance(Place centre);
  void Lay(const std::vector<CardHunterPoints>& cards);
  void Drop(const std::function<bool(const CardHunterPoints&)>& isGone);
  void CountAnew();

  std::optional<CDSettings> settings_;
  std::vector<CardHunterPoints> cards_;
  Place player_;
  std::optional<Place> start_;  // of the hunt for the next ones
  int waited_ = 0;              // seconds of it
  double sinceCheck_ = 0;
  bool isAsking_ = false;
};
