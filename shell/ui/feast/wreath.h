#pragma once
#include "shell/ui/drawing.h"

// A rank in its laurels: gold for the first, white for the second, bronze for the third, steel for the
// others. Without a rank it is the wreath alone.
class Wreath : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(int rank MEMBER rank_ NOTIFY changed)
  // Each can be drawn by another one, where they come one after the other.
  Q_PROPERTY(bool hasNumber MEMBER hasNumber_ NOTIFY changed)
  Q_PROPERTY(bool hasLeaves MEMBER hasLeaves_ NOTIFY changed)
 public:
  explicit Wreath(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  int rank_ = 0;
  bool hasNumber_ = true, hasLeaves_ = true;
};
