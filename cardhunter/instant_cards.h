#pragma once
#include <QObject>
#include <functional>
#include <optional>

#include "api/models/card_hunter.h"
#include "engine/location.h"

// Manages street cards, which only this user can see on the map. A few of them appear nearby after the user
// has waited long enough or walked far enough. They disappear when they are caught, when the user walks away,
// or when their time is up. Once all are gone, the wait for new ones starts.
class InstantCards : public QObject {
  Q_OBJECT
 public:
  using QObject::QObject;

  void OnMapShown();
  // Call this in every frame while the map is visible. `center` is the map's center, which the server needs
  // to choose new cards.
  void Step(double seconds, GeoPoint user, GeoPoint center);
  // The cards that are on the map now. Each card's position is in its `geometry`.
  const std::vector<CardHunterPoints>& Cards() const { return cards_; }
  // Returns how much of a card at this position would be off the screen or overlap other pins. New cards are
  // placed where this value is lowest.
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
