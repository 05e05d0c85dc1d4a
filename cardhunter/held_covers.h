#pragma once
#include "shell/ui/cover.h"

// The covers in a hunter's hand: the kind that he needs stands up, the other one lies beside it. One drawing,
// for all behind it moves.
class HeldCovers : public CoverBase {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isEmpty MEMBER isEmpty_ NOTIFY changed)  // he has none of the kind that he needs
 public:
  explicit HeldCovers(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  bool isEmpty_ = false;
};
