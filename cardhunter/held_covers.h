#pragma once
#include "shell/ui/cover.h"

// The covers in the user's hand: the kind that the card needs is upright, the other kind lies next to it.
// They are painted as a single item, because the moving background forces a redraw in every frame.
class HeldCovers : public CoverBase {
  Q_OBJECT
  QML_ELEMENT
  // The user has no cover of the kind that the card needs.
  Q_PROPERTY(bool isEmpty MEMBER isEmpty_ NOTIFY changed)
 public:
  explicit HeldCovers(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  bool isEmpty_ = false;
};
