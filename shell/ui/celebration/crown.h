#pragma once
#include "shell/ui/drawing.h"

// Marks the captain's card in a contest team. It's a crown, because a "C" would be mistaken for "center".
class Crown : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit Crown(QQuickItem* parent = nullptr);
  void paint(QPainter* painter) override;
};
