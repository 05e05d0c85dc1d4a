#include "engine/scroll_view.h"

#include <QQuickWindow>
#include <cmath>

namespace {

constexpr double kSpringSeconds = 0.1;
constexpr double kMinSpeed = 20;     // in units per second; anything slower counts as stopped
constexpr double kWheelNotch = 260;  // how far one notch of the mouse wheel scrolls, in canvas units

// Returns how far the content moves when the user drags it `overscroll` units past its end. The resistance
// increases with the distance, so the content never moves farther than the length of the view.
double Stretch(double overscroll, double length) {
  return length <= 0
             ? 0
             : (1 - 1 / (std::abs(overscroll) * 0.55 / length + 1)) * length * (overscroll < 0 ? -1 : 1);
}

double Overscroll(double offset, double max) { return offset < 0 ? offset : offset > max ? offset - max : 0; }

}  // namespace

ScrollView::ScrollView(QQuickItem* parent) : Node(parent) {
  setAcceptedMouseButtons(Qt::LeftButton);
  setFiltersChildMouseEvents(true);
  setClip(true);
}

ScrollView::~ScrollView() {
  // The content may still emit signals while this view is being destroyed.
  if (content_) content_->disconnect(this);
}

void ScrollView::SetContent(QQuickItem* content) {
  if (content == content_) return;
  if (content_) content_->disconnect(this);
  content_ = content;
  if (content_) {
    connect(content_, &QQuickItem::xChanged, this, &ScrollView::valueChanged);
    connect(content_, &QQuickItem::yChanged, this, &ScrollView::valueChanged);
    connect(content_, &QQuickItem::widthChanged, this, &ScrollView::ClampOffset);
    connect(content_, &QQuickItem::heightChanged, this, &ScrollView::ClampOffset);
  }
  emit contentChanged();
}

QPointF ScrollView::Offset() const { return content_ ? -content_->position() : QPointF(); }

void ScrollView::SetOffset(QPointF offset) {
  if (!content_) return;
  if (isDragged_) {  // the drag continues from the new position
    const QPointF distance = offset - Offset();
    grabbedOffset_ += distance;
    lastOffset_ += distance;
  }
  content_->setPosition(-offset);
}

QPointF ScrollView::MaxOffset() const {
  if (!content_) return {};
  return {qMax(0.0, content_->width() - width()), qMax(0.0, content_->height() - height())};
}

void ScrollView::SetVelocity(QPointF velocity) {
  velocity_ = {isHorizontal ? velocity.x() : 0, isVertical ? velocity.y() : 0};
  if (!velocity_.isNull()) StartTicking();
}

void ScrollView::SetElastic(bool elastic) {
  if (elastic == isElastic_) return;
  isElastic_ = elastic;
  if (!elastic) ClampOffset();
}

void ScrollView::ClampOffset() {
  if (isDragged_) return;
  const QPointF max = MaxOffset(), offset = Offset();
  const QPointF inside(isHorizontal ? qBound(0.0, offset.x(), max.x()) : offset.x(),
                       isVertical ? qBound(0.0, offset.y(), max.y()) : offset.y());
  if (inside != offset) SetOffset(inside);
}

void ScrollView::geometryChange(const QRectF& now, const QRectF& before) {
  Node::geometryChange(now, before);
  if (now.size() != before.size()) ClampOffset();
}

void ScrollView::BeginDrag(QPointF scenePoint) {
  velocity_ = {};
  isDragged_ = true;
  grabbedAt_ = mapFromScene(scenePoint);
  grabbedOffset_ = lastOffset_ = Offset();
  StartTicking();
  emit dragStarted();
}

void ScrollView::Drag(QPointF scenePoint) {
  if (!isDragged_ || !content_) return;
  const QPointF distance = grabbedAt_ - mapFromScene(scenePoint), max = MaxOffset();
  const auto pulled = [this](double offset, double max, double length) {
    const double overscroll = Overscroll(offset, max);
    return offset - overscroll + (isElastic_ ? Stretch(overscroll, length) : 0);
  };
  content_->setPosition(
      -QPointF(isHorizontal ? pulled(grabbedOffset_.x() + distance.x(), max.x(), width()) : Offset().x(),
               isVertical ? pulled(grabbedOffset_.y() + distance.y(), max.y(), height()) : Offset().y()));
}

void ScrollView::EndDrag() {
  if (!isDragged_) return;
  isDragged_ = false;
  isFlung_ = true;
  emit dragEnded();
}

void ScrollView::DragBar(QPointF progress) {
  if (!isBarDragged_) {
    isBarDragged_ = true;
    lastOffset_ = Offset();
    StartTicking();
  }
  const QPointF max = MaxOffset(), offset = Offset();
  SetOffset({isHorizontal ? qBound(0.0, progress.x(), 1.0) * max.x() : offset.x(),
             isVertical ? qBound(0.0, progress.y(), 1.0) * max.y() : offset.y()});
}

void ScrollView::ReleaseBar() {
  isBarDragged_ = false;
  Stop();
}

void ScrollView::StartTicking() {
  if (IsMoving()) return;
  ticker_ = Frames::EveryFrame(this, [this](double seconds) { Tick(seconds); });
  emit isMovingChanged();
}

void ScrollView::Tick(double seconds) {
  if (seconds <= 0 || !content_) return;
  if (isDragged_ || isBarDragged_) {
    // The velocity of the touch, smoothed because it varies a lot between frames.
    const QPointF now = (lastOffset_ - Offset()) / seconds;
    velocity_ += (now - velocity_) * qMin(1.0, seconds * 10);
    lastOffset_ = Offset();
    return;
  }
  const QPointF max = MaxOffset();
  QPointF offset = Offset();
  const auto glide = [&](double& offset, double& speed, double max) {
    if (const double overscroll = Overscroll(offset, max); overscroll != 0 && isElastic_) {
      // When the content has been scrolled past its end, it slows down quickly, and a spring pulls it back.
      speed *= std::exp(-seconds / (kSpringSeconds / 2));
      offset -= speed * seconds + overscroll * (1 - std::exp(-seconds / kSpringSeconds));
      if (std::abs(Overscroll(offset, max)) < 1) {
        offset = qBound(0.0, offset, max);
        speed = 0;
      }
      return;
    }
    speed *= std::pow(decelerationRate, seconds);
    if (std::abs(speed) < kMinSpeed) speed = 0;
    offset -= speed * seconds;
    if (!isElastic_ && Overscroll(offset, max) != 0) {
      offset = qBound(0.0, offset, max);
      speed = 0;
    }
  };
  if (isHorizontal) glide(offset.rx(), velocity_.rx(), max.x());
  if (isVertical) glide(offset.ry(), velocity_.ry(), max.y());
  SetOffset(offset);
  // Read the offset and its maximum again, because listeners of valueChanged() may have changed them.
  const QPointF now = Offset(), end = MaxOffset();
  const bool isOverscrolled = (isHorizontal && Overscroll(now.x(), end.x()) != 0) ||
                              (isVertical && Overscroll(now.y(), end.y()) != 0);
  if (velocity_.isNull() && !isOverscrolled) {
    Frames::Stop(ticker_);
    emit isMovingChanged();
  }
}

// Stops scrolling when the user presses the view. Returns true if the content was moving fast after a swipe.
// In that case, the press must not be passed on to child items.
bool ScrollView::Press(QPointF scenePoint) {
  const bool wasFast = isFlung_ && qAbs(velocity_.x()) + qAbs(velocity_.y()) > 400;
  Stop();
  isPressed_ = true;
  pressedAt_ = scenePoint;
  return wasFast;
}

// Handles a touch movement. Returns whether it drags the content.
bool ScrollView::Follow(QPointF scenePoint) {
  if (!isPressed_) return false;
  const QPointF distance = scenePoint - pressedAt_;
  if (!isDragged_) {
    const double x = qAbs(distance.x()), y = qAbs(distance.y());
    const bool isDrag = (isVertical && y > dragThreshold && (isHorizontal || y >= x)) ||
                        (isHorizontal && x > dragThreshold && (isVertical || x > y));
    if (!isDrag) return false;
    // The first move event may already be far beyond the threshold. Start the drag where the touch crossed
    // the threshold, so that the content doesn't lag behind.
    BeginDrag(pressedAt_ + distance * (dragThreshold / qMax(x, y)));
  }
  Drag(scenePoint);
  return true;
}

void ScrollView::Release() {
  isPressed_ = false;
  setKeepMouseGrab(false);
  EndDrag();
}

bool ScrollView::childMouseEventFilter(QQuickItem* child, QEvent* event) {
  const auto scenePoint = [event] { return static_cast<QSinglePointEvent*>(event)->scenePosition(); };
  switch (event->type()) {
    case QEvent::MouseButtonPress:
      if (!Press(scenePoint())) return false;
      grabMouse();
      return true;
    case QEvent::MouseMove:
      if (child->keepMouseGrab() || !Follow(scenePoint())) return false;
      grabMouse();
      setKeepMouseGrab(true);
      return true;
    case QEvent::MouseButtonRelease:
      Release();
      return false;
    default:
      return false;
  }
}

static bool IsInVerticalList(const QQuickItem* view) {
  for (const QQuickItem* item = view->parentItem(); item; item = item->parentItem())
    if (const auto* list = qobject_cast<const ScrollView*>(item))
      if (list->isVertical && list->MaxOffset().y() > 0) return true;
  return false;
}

void ScrollView::wheelEvent(QWheelEvent* event) {
  const QPoint angle = event->angleDelta();
  QPointF distance = event->pixelDelta().isNull()
                         ? QPointF(angle) / 120 * kWheelNotch
                         : QPointF(event->pixelDelta()) * (width() / mapRectToScene(boundingRect()).width());
  // Scroll steps smaller than a mouse wheel notch come from a touchpad. Fingers rarely move in a straight
  // line, so only the main direction counts.
  const bool isTouchpad = event->phase() != Qt::NoScrollPhase || angle.x() % 120 != 0 || angle.y() % 120 != 0;
  if (isTouchpad)
    (qAbs(distance.x()) > qAbs(distance.y()) ? distance.ry() : distance.rx()) = 0;
  else if (!isVertical && distance.x() == 0 && !IsInVerticalList(this))
    distance.setX(distance.y());  // an ordinary mouse wheel also scrolls horizontal views
  const QPointF max = MaxOffset(), offset = Offset(), target = offset - distance;
  // If the view is already at its end, pass the event on to the enclosing view.
  const auto isAtEnd = [](double distance, double offset, double max) {
    return distance == 0 || (distance > 0 ? offset <= 0 : offset >= max);
  };
  if ((!isVertical || isAtEnd(distance.y(), offset.y(), max.y())) &&
      (!isHorizontal || isAtEnd(distance.x(), offset.x(), max.x()))) {
    event->ignore();
    return;
  }
  if (!isTouchpad) {  // the mouse wheel adds velocity, for smooth scrolling
    isFlung_ = false;
    return SetVelocity(velocity_ - distance * std::log(decelerationRate));
  }
  if (isFlung_) Stop();
  StartTicking();
  SetOffset({isHorizontal ? qBound(0.0, target.x(), max.x()) : offset.x(),
             isVertical ? qBound(0.0, target.y(), max.y()) : offset.y()});
}
