#pragma once
#include "shell/ui/drawing.h"

// A crown that marks the captain's card in a contest team. A "C" could be mistaken for the center position.
class Crown : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit Crown(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
};
