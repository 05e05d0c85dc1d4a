#pragma once
#include "shell/ui/drawing.h"

// Paints the card sleeve or hard cover for Cover.qml.
class CoverBase : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isHard MEMBER isHard_ NOTIFY changed)
  // brightness, from 0 (normal) to 1 (ready to catch a card)
  Q_PROPERTY(double light MEMBER light_ NOTIFY changed)
  Q_PROPERTY(double tint MEMBER tint_ NOTIFY changed)  // how strongly the cover tints the card, 0 to 1
  Q_PROPERTY(bool isOnWhite MEMBER isOnWhite_ NOTIFY changed)
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

 protected:
  void Draw(QPainter* painter, const QRectF& where, bool isHard) const;

  bool isHard_ = false;

 private:
  bool isOnWhite_ = false;
  double light_ = 0, tint_ = 1;
};
