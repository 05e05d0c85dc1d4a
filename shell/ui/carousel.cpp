#include "shell/ui/carousel.h"

#include "engine/button.h"
#include "shell/ui/table_view_cell.h"

namespace {
// after a drag, the carousel moves to the entry that it would reach in this time at its current speed
constexpr double kCoastSeconds = 0.25;
// in canvas units per second; a flick faster than this always moves the list by at least one entry
constexpr double kFlickSpeed = 300;
}  // namespace

Carousel::Carousel(QQuickItem* parent) : TableView(parent) {
  isHorizontal = true;
  isVertical = false;
  connect(this, &ScrollView::dragStarted, this, [this] {
    glide_.Stop();
    targetIndex_ = middle_;
  });
  connect(this, &ScrollView::dragEnded, this, &Carousel::Settle);
  connect(this, &ScrollView::valueChanged, this, &Carousel::StyleCells);
  connect(this, &TableView::visibleRangeChanged, this, &Carousel::StyleCells);
}

int Carousel::Nearest(double position) const { return qMin(qMax(0, qRound(position)), Count() - 1); }

int Carousel::IndexAt(QPointF scenePoint) const {
  return Nearest(Position() + Along(mapFromScene(scenePoint) - boundingRect().center()) / Step());
}

void Carousel::MoveTo(int index, bool isSilent) { Glide(index, 0.3, isSilent); }

void Carousel::JumpTo(int index) {
  StopScrolling();
  ScrollTo(index);
}

void Carousel::StopScrolling() {
  Stop();
  glide_.Stop();
}

void Carousel::geometryChange(const QRectF& now, const QRectF& before) {
  isResized_ = true;
  TableView::geometryChange(now, before);
  isResized_ = false;
}

void Carousel::Relayout() {
  isResized_ = true;
  TableView::Relayout();
  isResized_ = false;
  if (middle_ < 0) return;
  ScrollTo(middle_);
  if (glide_.IsRunning()) MoveTo(targetIndex_);
  StyleCells();
}

void Carousel::Settle() {
  const double speed = -Along(Velocity());
  int index = Nearest(Position() + speed * kCoastSeconds / Step());
  if (index == targetIndex_ && qAbs(speed) > kFlickSpeed) index += speed > 0 ? 1 : -1;
  Glide(index, qBound(0.2, qAbs(index - Position()) * Step() / 2000, 0.7));
}

void Carousel::Glide(int index, double seconds, bool isSilent) {
  StopScrolling();
  if (!Count()) return;
  isSilent_ = isSilent;
  targetIndex_ = qBound(0, index, Count() - 1);
  glide_ = Tween::Value(
               this, Along(Offset()), targetIndex_ * Step(), seconds,
               [this](double offset) { SetOffset(isHorizontal ? QPointF(offset, 0) : QPointF(0, offset)); })
               .Ease(QEasingCurve::OutCubic)
               .OnDone([this] { emit restedOn(middle_); });
}

void Carousel::StyleCells() {
  if (isResized_) return;
  const double position = Position();
  const auto towardsMiddle = [this](bool isBefore) {
    if (isHorizontal) return isBefore ? QQuickItem::Right : QQuickItem::Left;
    return isBefore ? QQuickItem::Bottom : QQuickItem::Top;
  };
  for (int index = VisibleRange().x; index <= VisibleRange().y; ++index) {
    TableViewCell* cell = CellAt(index);
    if (!cell) continue;
    const double distance = qMin(1.0, qAbs(index - position) / reach);
    cell->setTransformOrigin(towardsMiddle(index < position));
    cell->setScale(1 - (1 - sideScale) * distance);
    cell->setOpacity(1 - (1 - sideOpacity) * distance);
    cell->setZ(-qAbs(index - position));
  }
  const int middle = Nearest(position);
  if (middle == middle_) return;
  middle_ = middle;
  const bool playsSound = IsDragged() || (glide_.IsRunning() && !isSilent_);
  if (Tappable::play && !sound.isEmpty() && playsSound) Tappable::play(sound);
  emit middleChanged();
}

// Only the entry in the middle receives touches, and only while the list is at rest. The carousel handles all
// other touches itself.
bool Carousel::childMouseEventFilter(QQuickItem* child, QEvent* event) {
  const bool isHandled = TableView::childMouseEventFilter(child, event);
  if (isHandled || event->type() != QEvent::MouseButtonPress) return isHandled;
  if (!glide_.IsRunning() && IndexAt(static_cast<QMouseEvent*>(event)->scenePosition()) == middle_)
    return false;
  grabMouse();
  return true;
}

void Carousel::mouseReleaseEvent(QMouseEvent* event) {
  const bool isTap = !IsDragged();
  TableView::mouseReleaseEvent(event);
  if (isTap) MoveTo(IndexAt(event->scenePosition()));
}

void Carousel::wheelEvent(QWheelEvent* event) {
  const int current = glide_.IsRunning() ? targetIndex_ : middle_;
  if (const int steps = wheel_.StepsFrom(event, current, Count())) MoveTo(current + steps);
}
