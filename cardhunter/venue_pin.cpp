#include "cardhunter/venue_pin.h"

#include "cardhunter/maps.h"
#include "engine/markup.h"

GeoPoint VenuePin::Where() const { return {point.geometry.coordinates[0], point.geometry.coordinates[1]}; }
QString VenuePin::Title() const { return Markup::Escape(point.properties.name); }

void VenuePin::SetNear(GeoPoint player) {
  const bool isNear = Maps::Meters(player, Where()) <= point.Reach();
  if (std::exchange(isNear_, isNear) != isNear) emit changed();
}

void VenuePin::PlaceOnScreen(const std::optional<SceneCamera::ScreenPoint>& seen) {
  constexpr double kFullSize = 130, kSmallest = 0.5, kLargest = 1.2;
  setVisible(seen.has_value());
  if (!seen) return;
  setPosition(seen->place);
  setZ(seen->scale);  // close pins are drawn over distant ones
  const double size = std::clamp(seen->scale / kFullSize, kSmallest, kLargest);
  if (std::exchange(size_, size) != size) emit changed();
}

bool VenuePin::IsTouched(QPointF at) const {
  constexpr double kFinger = 90;
  const QRectF card(body.topLeft() * size_, body.size() * size_);
  const double wider = qMax(0.0, kFinger - card.width() / 2);
  at -= position();
  return isVisible() && (plate.contains(at) || card.adjusted(-wider, 0, wider, 0).contains(at));
}

QRectF VenuePin::Overlap(const QRectF& part) const {
  const QRectF card(body.topLeft() * size_, body.size() * size_);
  return isVisible() ? card.united(plate).translated(position()) & part : QRectF();
}
