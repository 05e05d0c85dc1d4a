#pragma once
#include "api/models/card_hunter.h"
#include "cardhunter/scene_camera.h"
#include "engine/location.h"
#include "engine/node.h"
#include "shell/countdown.h"

// A pin on the map where the user can catch cards. It marks either a venue, or a street card that appears
// near the user for a few minutes.
class VenuePin : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title READ Title NOTIFY shown)
  Q_PROPERTY(bool isNear READ IsNear NOTIFY changed)
  Q_PROPERTY(double size READ Size NOTIFY changed)  // scale of the pin; distant pins are smaller
  // The tappable areas: the card and the name. `cardArea` is scaled with the pin, `nameArea` isn't.
  Q_PROPERTY(QRectF cardArea MEMBER cardArea)
  Q_PROPERTY(QRectF nameArea MEMBER nameArea)

 public:
  CardHunterPoints point;
  bool isDynamic = false;  // true for a street card, false for a venue
  Countdown timer;         // time until the venue disappears
  GeoPoint Where() const;

  void SetNear(GeoPoint user);
  void PlaceOnScreen(const std::optional<SceneCamera::ScreenPoint>& onScreen);
  bool IsTouched(QPointF at) const;
  QRectF Overlap(const QRectF& area) const;  // returns the part of `area` that this pin covers

 signals:
  void shown();

 private:
  QString Title() const;
  bool IsNear() const { return isNear_; }
  double Size() const { return size_; }

  QRectF cardArea, nameArea;
  bool isNear_ = false;
  double size_ = 1;
};
