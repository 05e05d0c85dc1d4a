#pragma once
#include "engine/frames.h"
#include "engine/node.h"

// A view that scrolls its content by touch, mouse wheel or scroll bar, or programmatically. The content
// item's position determines the scroll position, so valueChanged() is emitted whenever that item moves.
class ScrollView : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(ScrollViewBase)
  Q_PROPERTY(QQuickItem* content READ Content WRITE SetContent NOTIFY contentChanged)
  Q_PROPERTY(bool isHorizontal MEMBER isHorizontal NOTIFY settingsChanged)
  Q_PROPERTY(bool isVertical MEMBER isVertical NOTIFY settingsChanged)
  Q_PROPERTY(QPointF offset READ Offset WRITE SetOffset NOTIFY valueChanged)
  Q_PROPERTY(bool isMoving READ IsMoving NOTIFY isMovingChanged)
 public:
  explicit ScrollView(QQuickItem* parent = nullptr);
  ~ScrollView() override;

  QQuickItem* Content() const { return content_; }
  void SetContent(QQuickItem* content);

  // The scroll position, measured from the content's top-left corner, and its maximum.
  QPointF Offset() const;
  void SetOffset(QPointF offset);
  QPointF MaxOffset() const;

  // In units per second; positive when the content moves right or down.
  QPointF Velocity() const { return velocity_; }
  void SetVelocity(QPointF velocity);
  void Stop() { SetVelocity({}); }

  // An elastic view can be pulled beyond its ends and springs back. Other views stop at their ends.
  void SetElastic(bool elastic);

  bool IsDragged() const { return isDragged_; }
  bool IsMoving() const { return Frames::IsRunning(ticker_); }

  // For widgets that forward a drag to this view. All points are in scene coordinates.
  void BeginDrag(QPointF scenePoint);
  void Drag(QPointF scenePoint);
  void EndDrag();
  // Scrolls while the user drags the scroll bar. `progress` is the position on each axis, from 0 to 1. When
  // the bar is released, the view stops immediately.
  Q_INVOKABLE void DragBar(QPointF progress);
  Q_INVOKABLE void ReleaseBar();

  bool isHorizontal = false, isVertical = true;
  double decelerationRate = 0.135;  // the fraction of the speed that remains after one second
  // How far a touch must move before a tap becomes a drag, in window pixels.
  inline static int dragThreshold = 10;

 signals:
  void contentChanged();
  void settingsChanged();
  void valueChanged();  // the scroll position has changed
  void isMovingChanged();
  void dragStarted();
  void dragEnded();

 protected:
  bool childMouseEventFilter(QQuickItem* child, QEvent* event) override;
  void mousePressEvent(QMouseEvent* event) override { Press(event->scenePosition()); }
  void mouseMoveEvent(QMouseEvent* event) override { setKeepMouseGrab(Follow(event->scenePosition())); }
  void mouseReleaseEvent(QMouseEvent*) override { Release(); }
  void mouseUngrabEvent() override { Release(); }
  void wheelEvent(QWheelEvent* event) override;
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  bool Press(QPointF scenePoint);
  bool Follow(QPointF scenePoint);
  void Release();
  void StartTicking();
  void Tick(double seconds);
  void ClampOffset();  // if the content is scrolled beyond an end, moves it back without animation

  QPointer<QQuickItem> content_;
  QPointF velocity_, pressedAt_, grabbedAt_, grabbedOffset_, lastOffset_;
  bool isElastic_ = true, isPressed_ = false, isDragged_ = false, isBarDragged_ = false;
  bool isFlung_ = false;  // the velocity comes from a touch, not from the mouse wheel
  Frames::Id ticker_ = 0;
};
