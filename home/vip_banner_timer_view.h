#pragma once
#include "engine/node.h"
#include "shell/countdown.h"

class VIPBannerTimerView : public Node {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString timerText MEMBER timerText NOTIFY changed)
 public:
  using Node::Node;
  void Show(qint64 endsAt, bool isCounting);

 private:
  QString timerText;
  Countdown countdown;
};
