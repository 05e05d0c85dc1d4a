#include "contests/contest_position_scroll.h"

#include <cmath>

#include "contests/contest_position_cell.h"
#include "engine/templates.h"

namespace {

constexpr int kPlaces = LineUp::kPlaces, kRounds = 20;
// Canvas units to drag from one position to the next, so that the card in front follows the finger.
constexpr double kStep = 380;
constexpr double kSwing = 0.12;  // in seconds; the ring coasts this long at the speed of its release
constexpr double kFlick = 300;   // in units per second; a faster flick turns it by at least one position
constexpr double kWide = 590, kNear = 335, kFar = 365;  // the ring's radii: sideways, front and back
constexpr double kFoot = 386;                           // from the ring's center to the bottom edge

int Wrap(int position) { return ((position % kPlaces) + kPlaces) % kPlaces; }

}  // namespace

// What scrolls is an empty strip, long enough for 20 turns of the ring. After each movement, the offset
// returns to the middle of the strip, so the user never reaches its end.
ContestPositionScroll::ContestPositionScroll(QQuickItem* parent) : ScrollView(parent) {
  isHorizontal = true;
  isVertical = false;
  setClip(false);
  auto* strip = new QQuickItem(this);
  strip->setWidth(kRounds * kPlaces * kStep);
  SetContent(strip);
  SetOffset({kRounds / 2 * kPlaces * kStep, 0});
  connect(this, &ScrollView::valueChanged, this, &ContestPositionScroll::Arrange);
  connect(this, &ScrollView::dragStarted, this, [this] {
    glide_.Stop();
    targetPosition_ = std::round(Position());
  });
  connect(this, &ScrollView::dragEnded, this, &ContestPositionScroll::Settle);
}

void ContestPositionScroll::SetData(const LineUp* lineUp) {
  for (int place = 0; place < kPlaces; ++place) {
    auto* cell = Templates::Create<ContestPositionCell>("Prefabs/Contest/ContestPositionCell", this);
    cell->SetData(lineUp, place);
    connect(cell, &Tappable::clicked, this, [this, place] {
      place == selected_ && !glide_.IsRunning() ? emit tapped(place) : MoveTo(place);
    });
    places_.push_back(cell);
  }
  Arrange();
}

double ContestPositionScroll::Position() const { return Offset().x() / kStep - kRounds / 2 * kPlaces; }

void ContestPositionScroll::MoveTo(int place) {
  const double from = Position();
  const int way = int(std::round(std::remainder(place - from, double(kPlaces)) + from));
  Glide(way, 0.25 + 0.06 * std::abs(way - from));
}

void ContestPositionScroll::Settle() {
  const double speed = -Velocity().x();
  double position = std::round(Position() + speed * kSwing / kStep);
  if (position == targetPosition_ && std::abs(speed) > kFlick) position += speed > 0 ? 1 : -1;
  Glide(int(position), qBound(0.2, std::abs(position - Position()) * 0.15, 0.7));
}

void ContestPositionScroll::Glide(int position, double seconds) {
  Stop();
  glide_.Stop();
  const double middle = kRounds / 2 * kPlaces;
  targetPosition_ = position;
  glide_ = Tween::Value(this, Offset().x(), (middle + position) * kStep, seconds,
                        [this](double at) {
                          SetOffset({at, 0});
                        })
               .Ease(QEasingCurve::OutCubic)
               .OnDone([=, this] {
                 SetOffset({(middle + Wrap(position)) * kStep, 0});
                 targetPosition_ = Wrap(position);
                 emit restedOn(selected_);
               });
}

// Called in every frame of a movement, so it only changes position, scale and stacking order.
void ContestPositionScroll::Arrange() {
  if (places_.empty()) return;
  const double position = Position();
  const int nearest = Wrap(int(std::round(position)));
  for (int place = 0; place < kPlaces; ++place) {
    ContestPositionCell* cell = places_[place];
    // `away` is the distance from the front, in positions
    const double away = std::remainder(place - position, double(kPlaces)), angle = away * 2 * M_PI / kPlaces,
                 ahead = std::cos(angle), front = qMax(0.0, 1 - std::abs(away));
    const double size = 0.4 + 0.45 * std::pow((1 + ahead) / 2, 3) + 0.15 * front * front * (3 - 2 * front);
    cell->setPosition({width() / 2 + kWide * std::sin(angle) - cell->width() / 2,
                       height() - kFoot + (ahead < 0 ? kFar : kNear) * ahead - cell->height()});
    cell->setScale(size);
    cell->setZ(kPlaces - std::round(std::abs(away)));
    cell->SetInFront(place == nearest);
  }
  if (std::exchange(selected_, nearest) != nearest && Tappable::play)
    Tappable::play(QStringLiteral("collection_year_swipe"));
}

void ContestPositionScroll::wheelEvent(QWheelEvent* event) {
  // The ring has no ends, so this always passes the middle of a list with three entries.
  if (const int way = wheel_.StepsFrom(event, 1, 3))
    Glide(int(glide_.IsRunning() ? targetPosition_ : std::round(Position())) + way, 0.3);
}
