#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// The background of a notification: a ticket with the time on its stub. When it is torn, the stub hangs at an
// angle and the colors fade.
class Ticket : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(QString icon MEMBER icon_ NOTIFY changed)
  Q_PROPERTY(QString time MEMBER time_ NOTIFY changed)
  Q_PROPERTY(double torn MEMBER torn_ NOTIFY changed)  // 0 is intact, 1 is torn
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;

  static constexpr double kStubWidth = 214;
  static constexpr double kMargin = 16;  // space around the ticket, so that the torn-off stub can tilt

 private:
  QColor color_;
  QString icon_, time_;
  double torn_ = 0;
};

// The background of the notification list: a crowd of fans at night, some of them holding lit phones.
class NotificationBackground : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit NotificationBackground(QQuickItem* parent = nullptr) : Drawing(parent) { setOpaquePainting(true); }
  void paint(QPainter* painter) override;
};
