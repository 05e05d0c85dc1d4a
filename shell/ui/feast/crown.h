#pragma once
#include "shell/ui/drawing.h"

// A captain wears it over his card: a letter would read as a place.
class Crown : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit Crown(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
};
