#include "shell/ui/carousel.h"

#include "engine/button.h"
#include "shell/ui/table_view_cell.h"

namespace {
constexpr double kSwing = 0.25;  // how far it coasts when released, in seconds at its current speed
constexpr double kFlick = 300;   // canvas units per second that always move it by at least one entry
}  // namespace

Carousel::Carousel(QQuickItem* parent) : TableView(parent) {
  isHorizontal = true;
  isVertical = false;
  connect(this, &ScrollView::dragStarted, this, [this] {
    glide_.Stop();
    targetIndex_ = middle_;
  });
  connect(this, &ScrollView::dragEnded, this, &Carousel::Settle);
  connect(this, &ScrollView::valueChanged, this, &Carousel::Style);
  connect(this, &TableView::visibleRangeChanged, this, &Carousel::Style);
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
  Style();
}

void Carousel::Settle() {
  const double speed = -Along(Velocity());
  int index = Nearest(Position() + speed * kSwing / Step());
  if (index == targetIndex_ && qAbs(speed) > kFlick) index += speed > 0 ? 1 : -1;
  Glide(index, qBound(0.2, qAbs(index - Position()) * Step() / 2000, 0.7));
}

void Carousel::Glide(int index, double seconds, bool isSilent) {
  StopScrolling();
  if (!Count()) return;
  isSilent_ = isSilent;
  targetIndex_ = qBound(0, index, Count() - 1);
  glide_ = Tween::Value(this, Along(Offset()), targetIndex_ * Step(), seconds,
                        [this](double at) { SetOffset(isHorizontal ? QPointF(at, 0) : QPointF(0, at)); })
               .Ease(QEasingCurve::OutCubic)
               .OnDone([this] { emit restedOn(middle_); });
}

void Carousel::Style() {
  if (isResized_) return;
  const double position = Position();
  const auto towardsMiddle = [this](bool isBefore) {
    if (isHorizontal) return isBefore ? QQuickItem::Right : QQuickItem::Left;
    return isBefore ? QQuickItem::Bottom : QQuickItem::Top;
  };
  for (int index = VisibleRange().x; index <= VisibleRange().y; ++index) {
    TableViewCell* cell = CellAt(index);
    if (!cell) continue;
    const double away = qMin(1.0, qAbs(index - position) / reach);
    cell->setTransformOrigin(towardsMiddle(index < position));
    cell->setScale(1 - (1 - sideScale) * away);
    cell->setOpacity(1 - (1 - sideOpacity) * away);
    cell->setZ(-qAbs(index - position));
  }
  const int middle = Nearest(position);
  if (middle == middle_) return;
  middle_ = middle;
  const bool isHeard = IsDragged() || (glide_.IsRunning() && !isSilent_);
  if (Tappable::play && !sound.isEmpty() && isHeard) Tappable::play(sound);
  emit middleChanged();
}

// Only the entry at rest in the middle receives touches. All others go to the carousel, which scrolls.
bool Carousel::childMouseEventFilter(QQuickItem* child, QEvent* event) {
  const bool isTaken = TableView::childMouseEventFilter(child, event);
  if (isTaken || event->type() != QEvent::MouseButtonPress) return isTaken;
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
  if (const int way = wheel_.StepsFrom(event, current, Count())) MoveTo(current + way);
}
