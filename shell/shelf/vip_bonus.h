#pragma once
#include "engine/label.h"
#include "shell/ui/drawing.h"

// The VIP time that comes with what is sold for money, and what it multiplies; unseen where there is none.
class VIPBonus : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString vipText MEMBER vipText NOTIFY changed)
  Q_PROPERTY(QString vipMultiplierText MEMBER vipMultiplierText NOTIFY changed)  // "1.5x", or nothing
 public:
  using Node::Node;
  void SetView(int hours, float multiplier);
  QString vipText, vipMultiplierText;

 signals:
  void changed();
};

// The star that stands before those words, and the light that it throws on them.
class VIPStar : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
