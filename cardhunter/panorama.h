#pragma once
#include <QImage>

#include "engine/node.h"

// A 360-degree view of a basketball gym, shown behind the floating card on devices without a camera. It is
// painted once, and only shifted when the user turns.
class Panorama : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(double heading MEMBER heading_ NOTIFY turned)  // in degrees, clockwise from north
  Q_PROPERTY(double pitch MEMBER pitch_ NOTIFY turned)      // in degrees; positive is down
  // The point on this item that `heading` and `pitch` point at. Not necessarily the item's center.
  Q_PROPERTY(QPointF middle MEMBER middle_ NOTIFY turned)
  Q_PROPERTY(double zoom MEMBER zoom_ NOTIFY zoomed)  // scales the picture
  Q_PROPERTY(bool isDrawn READ IsDrawn NOTIFY drawn)
 public:
  explicit Panorama(QQuickItem* parent = nullptr);

  bool IsDrawn() const { return !picture_.isNull(); }

 signals:
  void drawn();
  void turned();
  void zoomed();

 protected:
  void itemChange(ItemChange change, const ItemChangeData& data) override;
  QSGNode* updatePaintNode(QSGNode* old, UpdatePaintNodeData*) override;

 private:
  void Draw();
  double FocalLength() const;

  double heading_ = 0, pitch_ = 0;
  QPointF middle_;
  double zoom_ = 1;
  double radian_ = 0;  // pixels per radian in the painted picture
  QImage picture_;
  bool isPictureNew_ = false;
};
