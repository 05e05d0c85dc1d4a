#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// The glowing ring around the floating card.
class CaptureRing : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(QColor glow MEMBER glow_ NOTIFY changed)
  Q_PROPERTY(bool isLit MEMBER isLit_ NOTIFY changed)
 public:
  explicit CaptureRing(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;

 private:
  QColor color_, glow_ = Qt::transparent;
  bool isLit_ = false;
};
