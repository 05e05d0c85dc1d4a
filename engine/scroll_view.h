#pragma once
#include "engine/frames.h"
#include "engine/node.h"

// A window onto a larger content, moved by finger, wheel, scroll bar and code. The content's own place is the
// truth: whoever moves it, valueChanged() tells. y grows downwards here, as everywhere in templates.
class ScrollView : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(ScrollViewBase)
  Q_PROPERTY(QQuickItem* content READ Content WRITE SetContent NOTIFY contentChanged)
  Q_PROPERTY(bool isHorizontal MEMBER isHorizontal NOTIFY wayChanged)
  Q_PROPERTY(bool isVertical MEMBER isVertical NOTIFY wayChanged)
  Q_PROPERTY(bool isElastic READ IsElastic WRITE SetElastic NOTIFY wayChanged)
  Q_PROPERTY(QPointF offset READ Offset WRITE SetOffset NOTIFY valueChanged)
  Q_PROPERTY(bool isMoving READ IsMoving NOTIFY isMovingChanged)
 public:
  explicit ScrollView(QQuickItem* parent = nullptr);
  ~ScrollView() override;

  QQuickItem* Content() const { return content_; }
  void SetContent(QQuickItem* content);

  // How far the view stands from the content's upper left corner, and how far it can go.
  QPointF Offset() const;
  void SetOffset(QPointF offset);
  QPointF MaxOffset() const;

  // Units a second; positive while the content moves right and down.
  QPointF Velocity() const { return velocity_; }
  void SetVelocity(QPointF velocity);
  void Stop() { SetVelocity({}); }

  // Past its ends an elastic view gives way and springs back; a clamped one stops.
  bool IsElastic() const { return isElastic_; }
  void SetElastic(bool elastic);

  bool IsDragged() const { return isDragged_; }
  bool IsMoving() const { return Frames::IsRunning(ticker_); }

  // For widgets that hand a drag on; points are those of the window's scene.
  void BeginDrag(QPointF scenePoint);
  void Drag(QPointF scenePoint);
  void EndDrag();
  // By its scroll bar: where the view stands, 0 to 1 each way. It leaves no speed behind when let go.
  Q_INVOKABLE void DragBar(QPointF part);
  Q_INVOKABLE void ReleaseBar();

  bool isHorizontal = false, isVertical = true;
  double decelerationRate = 0.135;  // what is left of its speed after a second
  // How far a finger moves, in the window's pixels, before a tap becomes a drag.
  inline static int dragThreshold = 10;

 signals:
  void contentChanged();
  void wayChanged();
  void valueChanged();  // on every movement, whoever made it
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
  void Wake();
  void Tick(double seconds);
  void Rest();  // back between the ends, at once

  QPointer<QQuickItem> content_;
  QPointF velocity_, pressedAt_, grabbedAt_, grabbedOffset_, lastOffset_;
  bool isElastic_ = true, isPressed_ = false, isDragged_ = false, isBarDragged_ = false;
  bool isFlung_ = false;  // its speed comes from a finger, not from the wheel
  Frames::Id ticker_ = 0;
};
