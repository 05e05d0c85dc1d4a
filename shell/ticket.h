#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// A ticket whose stub says when it came. Torn, the stub hangs askew and the colours have faded.
class Ticket : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(QString icon MEMBER icon_ NOTIFY changed)
  Q_PROPERTY(QString time MEMBER time_ NOTIFY changed)
  Q_PROPERTY(double torn MEMBER torn_ NOTIFY changed)  // 0 to 1
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

  static constexpr double kStub = 214, kRoom = 16;  // around it, for the stub

 private:
  QColor color_;
  QString icon_, time_;
  double torn_ = 0;
};

// Those who have written: the stands at night, with their telephones.
class Writers : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit Writers(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;
};
