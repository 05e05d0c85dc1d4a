#include "contests/contest_position_scroll.h"

#include <cmath>

#include "contests/contest_position_cell.h"
#include "engine/templates.h"

namespace {

constexpr int kPlaces = LineUp::kPlaces, kTurns = 20;
// Drag distance that rotates the carousel by one position, in canvas units. Chosen so that the frontmost card
// follows the finger.
constexpr double kStep = 380;
// in seconds; after a drag, the carousel coasts as far as it would move in this time at its release speed
constexpr double kCoastTime = 0.12;
// in canvas units per second; a faster flick rotates the carousel by at least one position
constexpr double kFlickSpeed = 300;
// the carousel's radii: horizontal, toward the front, and toward the back
constexpr double kRadiusX = 590, kFrontRadius = 335, kBackRadius = 365;
constexpr double kBottomDistance = 386;  // from the carousel's center to the bottom edge of this item

int Wrap(int position) { return ((position % kPlaces) + kPlaces) % kPlaces; }

}  // namespace

// The scroll view contains an empty strip, long enough for 20 full rotations of the carousel. After each
// movement, the scroll offset returns to the middle of the strip, so the user never reaches its end.
ContestPositionScroll::ContestPositionScroll(QQuickItem* parent) : ScrollView(parent) {
  isHorizontal = true;
  isVertical = false;
  setClip(false);
  auto* strip = new QQuickItem(this);
  strip->setWidth(kTurns * kPlaces * kStep);
  SetContent(strip);
  SetOffset({kTurns / 2 * kPlaces * kStep, 0});
  connect(this, &ScrollView::valueChanged, this, &ContestPositionScroll::Arrange);
  connect(this, &ScrollView::dragStarted, this, [this] {
    animation_.Stop();
    targetPosition_ = std::round(Position());
  });
  connect(this, &ScrollView::dragEnded, this, &ContestPositionScroll::SnapToPosition);
}

void ContestPositionScroll::SetData(const LineUp* lineUp) {
  for (int place = 0; place < kPlaces; ++place) {
    auto* cell = Templates::Create<ContestPositionCell>("Prefabs/Contest/ContestPositionCell", this);
    cell->SetData(lineUp, place);
    connect(cell, &Tappable::clicked, this, [this, place] {
      place == selected_ && !animation_.IsRunning() ? emit tapped(place) : MoveTo(place);
    });
    cells_.push_back(cell);
  }
  // Rotates the first position to the front once the screen has slid in.
  selected_ = kPlaces - 1;
  SetOffset(Offset() - QPointF(kStep, 0));
  AnimateTo(0, 0.3);
  animation_.After(0.17);
}

double ContestPositionScroll::Position() const { return Offset().x() / kStep - kTurns / 2 * kPlaces; }

void ContestPositionScroll::MoveTo(int place) {
  const double from = Position();
  const int target = int(std::round(std::remainder(place - from, double(kPlaces)) + from));
  AnimateTo(target, 0.25 + 0.06 * std::abs(target - from));
}

void ContestPositionScroll::SnapToPosition() {
  const double speed = -Velocity().x();
  double position = std::round(Position() + speed * kCoastTime / kStep);
  if (position == targetPosition_ && std::abs(speed) > kFlickSpeed) position += speed > 0 ? 1 : -1;
  AnimateTo(int(position), qBound(0.2, std::abs(position - Position()) * 0.15, 0.7));
}

void ContestPositionScroll::AnimateTo(int position, double seconds) {
  Stop();
  animation_.Stop();
  const double middle = kTurns / 2 * kPlaces;
  targetPosition_ = position;
  animation_ = Tween::Value(this, Offset().x(), (middle + position) * kStep, seconds,
                            [this](double at) {
                              SetOffset({at, 0});
                            })
                   .Ease(QEasingCurve::OutCubic)
                   .OnDone([=, this] {
                     SetOffset({(middle + Wrap(position)) * kStep, 0});
                     targetPosition_ = Wrap(position);
                     emit stoppedAt(selected_);
                   });
}

// Called in every frame while the carousel rotates. To stay fast, it only changes the cards' position, scale
// and stacking order.
void ContestPositionScroll::Arrange() {
  if (cells_.empty()) return;
  const double position = Position();
  const int nearest = Wrap(int(std::round(position)));
  for (int place = 0; place < kPlaces; ++place) {
    ContestPositionCell* cell = cells_[place];
    // `distance` is the number of positions from the front of the carousel, negative to the left
    const double distance = std::remainder(place - position, double(kPlaces)),
                 angle = distance * 2 * M_PI / kPlaces, depth = std::cos(angle),
                 nearness = qMax(0.0, 1 - std::abs(distance));
    const double size =
        0.4 + 0.45 * std::pow((1 + depth) / 2, 3) + 0.15 * nearness * nearness * (3 - 2 * nearness);
    cell->setPosition(
        {width() / 2 + kRadiusX * std::sin(angle) - cell->width() / 2,
         height() - kBottomDistance + (depth < 0 ? kBackRadius : kFrontRadius) * depth - cell->height()});
    cell->setScale(size);
    cell->setZ(kPlaces - std::round(std::abs(distance)));
    cell->SetInFront(place == nearest);
  }
  if (std::exchange(selected_, nearest) != nearest && Tappable::play)
    Tappable::play(QStringLiteral("collection_year_swipe"));
}

void ContestPositionScroll::wheelEvent(QWheelEvent* event) {
  // StepsFrom() expects an index in a list, and ignores scrolling past the list's ends. The carousel has no
  // ends, so always pass the middle one of three entries.
  if (const int steps = wheel_.StepsFrom(event, 1, 3))
    AnimateTo(int(animation_.IsRunning() ? targetPosition_ : std::round(Position())) + steps, 0.3);
}
