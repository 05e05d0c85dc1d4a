#pragma once
#include "shell/ui/drawing.h"

// A rank inside a laurel wreath: gold for 1, silver for 2, bronze for 3, and steel blue for all others. Rank
// 0 is a gold wreath without a number.
class Wreath : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int rank MEMBER rank_ NOTIFY changed)
  // To animate the number and the leaves separately, use two items: one without leaves and one without a
  // number.
  Q_PROPERTY(bool hasNumber MEMBER hasNumber_ NOTIFY changed)
  Q_PROPERTY(bool hasLeaves MEMBER hasLeaves_ NOTIFY changed)
 public:
  explicit Wreath(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  int rank_ = 0;
  bool hasNumber_ = true, hasLeaves_ = true;
};
