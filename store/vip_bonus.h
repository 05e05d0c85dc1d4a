#pragma once
#include "engine/label.h"
#include "shell/ui/drawing.h"

// Shows the VIP time that comes with a real-money purchase, and the multiplier for daily bonus coins. Hidden
// if there is no VIP time.
class VIPBonus : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString vipText MEMBER vipText NOTIFY changed)
  // such as "1.5x"; empty if there is no bonus
  Q_PROPERTY(QString vipMultiplierText MEMBER vipMultiplierText NOTIFY changed)
 public:
  using Node::Node;
  void SetView(int hours, float multiplier);
  QString vipText, vipMultiplierText;
};

// The star next to the VIP bonus text, with a glow that extends behind the text.
class VIPStar : public Drawing {
  Q_OBJECT
  QML_ELEMENT
 public:
  using Drawing::Drawing;
  void paint(QPainter* painter) override;
};
