#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// The background of an auction, with a spotlight on the card while the auction accepts bids. It is drawn as a
// single item, so that lists scroll smoothly.
class AuctionBackground : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(AuctionBackground::Kind kind MEMBER kind_ NOTIFY changed)
  Q_PROPERTY(bool isLit MEMBER isLit_ NOTIFY changed)
  Q_PROPERTY(QPointF card MEMBER card_ NOTIFY changed)  // center of the card
 public:
  enum Kind { Plain, Featured, Mine, Page };
  Q_ENUM(Kind)
  explicit AuctionBackground(QQuickItem* parent = nullptr) : Drawing(parent) {}
  void paint(QPainter* painter) override;

 private:
  Kind kind_ = Plain;
  bool isLit_ = true;
  QPointF card_{224, 272};
};
