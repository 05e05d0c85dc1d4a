#pragma once
#include "shell/ui/cover.h"

// The sleeves and hard covers in the user's hand on the capture screen. The kind needed to catch the current
// card is upright, with the other kind next to it. Both are painted as one item for speed, because the moving
// background forces a redraw in every frame.
class HeldCovers : public CoverBase {
  Q_OBJECT
  QML_ELEMENT
  // Whether the user has run out of the kind of cover needed to catch the current card.
  Q_PROPERTY(bool isEmpty MEMBER isEmpty_ NOTIFY changed)
 public:
  explicit HeldCovers(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  bool isEmpty_ = false;
};
