#pragma once
#include "api/models/card_hunter.h"
#include "cardhunter/lens.h"
#include "engine/location.h"
#include "engine/node.h"
#include "shell/countdown.h"

// A place on the map where a card waits: a venue, or a card that lies in the street.
class VenuePin : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title READ Title NOTIFY shown)
  Q_PROPERTY(bool isNear READ IsNear NOTIFY changed)
  Q_PROPERTY(double size READ Size NOTIFY changed)  // smaller the further off it is
  // What a finger touches: the first at full size, the other one's size is always the same.
  Q_PROPERTY(QRectF body MEMBER body)
  Q_PROPERTY(QRectF plate MEMBER plate)

 public:
  CardHunterPoints point;
  bool isDynamic = false;  // it lies in the street
  Countdown timer;         // until there is nothing to be had any more
  Place Where() const;

  void SetNear(Place player);
  void Stand(const std::optional<Lens::Sight>& seen);
  bool IsTouched(QPointF at) const;
  QRectF Covers(const QRectF& part) const;  // of the screen

 signals:
  void shown();
  void changed();

 private:
  QString Title() const;
  bool IsNear() const { return isNear_; }
  double Size() const { return size_; }

  QRectF body, plate;
  bool isNear_ = false;
  double size_ = 1;
};
