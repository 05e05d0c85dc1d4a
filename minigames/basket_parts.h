#pragma once
#include <QColor>
#include <QImage>

#include "shell/ui/drawing.h"

// What moves in the hall, each a drawing of its own. One unit of the field is `unit` wide. They are never
// scaled, so they need no smoothing.
class FieldPart : public Drawing {
  Q_OBJECT
  QML_ANONYMOUS
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY changed)
 public:
  explicit FieldPart(QQuickItem* parent = nullptr) : Drawing(parent) { setSmooth(false); }

 protected:
  double unit_ = 262;
};

// The board with the rear half of its rim, on the posts from which it hangs. The rim's middle lies 0.3
// units above the lower edge.
class Backboard : public FieldPart {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isRed MEMBER isRed_ NOTIFY changed)
 public:
  using FieldPart::FieldPart;
  void paint(QPainter* painter) override;

 private:
  bool isRed_ = false;
};

// The front half of that rim; its middle lies a tenth of a unit below the upper edge.
class FrontRim : public FieldPart {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isRed MEMBER isRed_ NOTIFY changed)
 public:
  using FieldPart::FieldPart;
  void paint(QPainter* painter) override;

 private:
  bool isRed_ = false;
};

// The net that hangs from the rim: the half behind the ball, or the one before it. Its hem follows the basket
// as it likes.
class Net : public FieldPart {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isFront MEMBER isFront_ NOTIFY changed)
  Q_PROPERTY(QPointF hem MEMBER hem_ NOTIFY changed)  // where it is, from where it would hang
 public:
  using FieldPart::FieldPart;
  void paint(QPainter* painter) override;

 private:
  void DrawStill();

  bool isFront_ = false;
  QPointF hem_;
  QImage still_;  // as it hangs at rest
};

// A ball that turns: around the line of sight, and backwards.
class PlayBall : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double turn MEMBER turn_ NOTIFY changed)
  Q_PROPERTY(double roll MEMBER roll_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double turn_ = 0, roll_ = 0;  // degrees
};

// The bands of the sling, from both sides of the ball to the finger.
class Sling : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QPointF ball MEMBER ball_ NOTIFY changed)
  Q_PROPERTY(QPointF finger MEMBER finger_ NOTIFY changed)
  Q_PROPERTY(double reach MEMBER reach_ NOTIFY changed)  // of the ball
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QPointF ball_, finger_;
  double reach_ = 118;
  QColor color_ = "#ffe673";
};

// One of those that show the way.
class Dot : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QColor color_ = Qt::white;
};

// A ribbon on a pole that shows whence the wind blows.
class WindFlag : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  // Degrees, clockwise: 0 to the right, 90 when it hangs, 180 to the left, 270 upwards.
  Q_PROPERTY(double bearing MEMBER bearing_ NOTIFY changed)
  Q_PROPERTY(double time MEMBER time_ NOTIFY changed)  // seconds
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double bearing_ = 90, time_ = 0;
};
