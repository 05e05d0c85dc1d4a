#pragma once
#include <QObject>
#include <functional>
#include <optional>

#include "api/models/card_hunter.h"
#include "engine/location.h"

// Street cards: cards on the map that only this user can see. A few of them appear near the user after a
// certain time or distance. They disappear when they are caught, when the user walks away, or when their time
// is up. When all are gone, the wait for new ones starts.
class InstantCards : public QObject {
  Q_OBJECT
 public:
  using QObject::QObject;

  void OnMapShown();
  // Call this in every frame while the map is visible. `center` is the center of the map. The server needs it
  // to choose new cards.
  void Step(double seconds, GeoPoint user, GeoPoint center);
  // The position of each card is in its `geometry`, as for venues.
  const std::vector<CardHunterPoints>& Cards() const { return cards_; }
  // Returns how much of a card would be hidden at this position. New cards are placed where this value is
  // lowest.
  std::function<double(GeoPoint)> measureHiddenArea = [](GeoPoint) { return 0; };
  // Removes a card that was caught or is no longer available. Does nothing if there is no card with this ID.
  void DestroyInstantVenuCard(const QString& id);

 signals:
  void changed();

 private:
  void CheckTimerAndDistance(GeoPoint center);
  void PlaceNewCards(const std::vector<CardHunterPoints>& cards);
  void RemoveIf(const std::function<bool(const CardHunterPoints&)>& isGone);
  void RestartWait();

  std::optional<CDSettings> settings_;
  std::vector<CardHunterPoints> cards_;
  GeoPoint user_;
  std::optional<GeoPoint> waitStartPosition_;  // where the user was when the wait for the next cards started
  int secondsWaited_ = 0;
  double sinceCheck_ = 0;
  bool isRequesting_ = false;
};
