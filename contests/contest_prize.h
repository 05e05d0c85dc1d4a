#pragma once
#include "api/models/contest.h"
#include "shell/ui/remote_image_behaviour.h"

// One thing that can be won.
class ContestPrize : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, icon)
  Q_PROPERTY(QString text MEMBER text NOTIFY changed)
  Q_PROPERTY(int coins MEMBER coins NOTIFY changed)           // 0: it is something else
  Q_PROPERTY(bool isWrapped MEMBER isWrapped NOTIFY changed)  // a pack or a box, seen as the store shows it

 public:
  void SetRewardData(const ContestReward& reward);
  static QString TextOf(const ContestReward& reward);  // "2000 COINS"

 signals:
  void changed();

 private:
  QString text;
  int coins = 0;
  bool isWrapped = false;
};
