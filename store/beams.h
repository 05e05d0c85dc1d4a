#pragma once
#include <QColor>

#include "shell/ui/drawing.h"

// Light that bursts out from behind something.
class Beams : public Drawing {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QColor color MEMBER color_ NOTIFY changed)
  Q_PROPERTY(int count MEMBER count_ NOTIFY changed)
 public:
  explicit Beams(QQuickItem* parent = nullptr) : Drawing(parent) { sharpness = 0.2; }
  void paint(QPainter* painter) override;

 private:
  QColor color_ = Qt::white;
  int count_ = 16;
};
