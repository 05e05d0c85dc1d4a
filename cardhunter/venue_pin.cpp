#include "cardhunter/venue_pin.h"

#include "cardhunter/maps.h"
#include "engine/markup.h"

GeoPoint VenuePin::Where() const { return {point.geometry.coordinates[0], point.geometry.coordinates[1]}; }
QString VenuePin::Title() const { return Markup::Escape(point.properties.name); }

void VenuePin::SetNear(GeoPoint user) {
  const bool isNear = Maps::Meters(user, Where()) <= point.Reach();
  if (std::exchange(isNear_, isNear) != isNear) emit changed();
}

void VenuePin::PlaceOnScreen(const std::optional<SceneCamera::ScreenPoint>& onScreen) {
  constexpr double kFullSize = 130, kSmallest = 0.5, kLargest = 1.2;
  setVisible(onScreen.has_value());
  if (!onScreen) return;
  setPosition(onScreen->position);
  setZ(onScreen->scale);  // close pins are drawn over distant ones
  const double size = std::clamp(onScreen->scale / kFullSize, kSmallest, kLargest);
  if (std::exchange(size_, size) != size) emit changed();
}

bool VenuePin::IsTouched(QPointF at) const {
  constexpr double kMinTapRadius = 90;
  const QRectF card(cardArea.topLeft() * size_, cardArea.size() * size_);
  const double wider = qMax(0.0, kMinTapRadius - card.width() / 2);
  at -= position();
  return isVisible() && (nameArea.contains(at) || card.adjusted(-wider, 0, wider, 0).contains(at));
}

QRectF VenuePin::Overlap(const QRectF& area) const {
  const QRectF card(cardArea.topLeft() * size_, cardArea.size() * size_);
  return isVisible() ? card.united(nameArea).translated(position()) & area : QRectF();
}
