#pragma once
#include "engine/node.h"

// How long the user is a VIP.
class VIPBannerTimerView : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
 public:
  using Node::Node;
  void UpdateTimerText(int hours, int minutes, int seconds, int days);

 signals:
  void changed();

 private:
  QString timerText;
};
