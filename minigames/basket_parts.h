#pragma once
#include <QColor>
#include <QImage>

#include "shell/ui/drawing.h"

// Base class for drawings that change during the basketball mini-game, such as the basket. Their sizes are
// multiples of `unit`, and the court is 5.6 * `unit` wide. These items are never scaled, so they need no
// smoothing.
class FieldPart : public Drawing {
  Q_OBJECT
  QML_ANONYMOUS
  Q_PROPERTY(double unit MEMBER unit_ NOTIFY changed)
 public:
  explicit FieldPart(QQuickItem* parent = nullptr) : Drawing(parent) { setSmooth(false); }

 protected:
  double unit_ = 262;
};

// The backboard with the rear half of the rim, and the posts from which it hangs. The center of the rim is
// 0.3 * `unit` above the bottom of this item.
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

// The front half of the rim. Its center is 0.1 * `unit` below the top of this item.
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

// The front or rear half of the net; the ball is drawn between them. The lower edge of the net swings when
// the basket moves.
class Net : public FieldPart {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isFront MEMBER isFront_ NOTIFY changed)
  // The offset of the net's lower edge from its position at rest, in multiples of `unit`.
  Q_PROPERTY(QPointF offset MEMBER offset_ NOTIFY changed)
 public:
  using FieldPart::FieldPart;
  void paint(QPainter* painter) override;

 private:
  void DrawAtRest();

  bool isFront_ = false;
  QPointF offset_;
  QImage restImage_;
};

// The ball. `turn` is its rotation on the screen and `roll` is its backspin, both in degrees.
class PlayBall : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double turn MEMBER turn_ NOTIFY changed)
  Q_PROPERTY(double roll MEMBER roll_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double turn_ = 0, roll_ = 0;
};

// The rubber bands between the ball and the user's finger, shown while the user pulls the ball back.
class Sling : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QPointF ball MEMBER ball_ NOTIFY changed)
  Q_PROPERTY(QPointF finger MEMBER finger_ NOTIFY changed)
  Q_PROPERTY(double ballRadius MEMBER ballRadius_ NOTIFY changed)
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  QPointF ball_, finger_;
  double ballRadius_ = 118;
  QColor color_ = "#ffe673";
};

// A dot on the ball's predicted path.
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

// A ribbon on a pole that shows the direction of the wind.
class WindFlag : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  // The direction in which the ribbon points, in degrees clockwise: 0 is right, 90 is down (no wind), 180 is
  // left, 270 is up.
  Q_PROPERTY(double bearing MEMBER bearing_ NOTIFY changed)
  Q_PROPERTY(double time MEMBER time_ NOTIFY changed)  // in seconds; animates the fluttering ribbon
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 private:
  double bearing_ = 90, time_ = 0;
};
