#pragma once
#include "api/models/contest.h"
#include "shell/ui/remote_image_behaviour.h"

// A single prize, shown as a picture with text.
class ContestPrize : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, icon)
  Q_PROPERTY(QString text MEMBER text NOTIFY changed)
  Q_PROPERTY(int coins MEMBER coins NOTIFY changed)  // 0 if the prize isn't coins
  // true for packs and physical boxes, whose pictures are taller and shown at an angle
  Q_PROPERTY(bool isWrapped MEMBER isWrapped NOTIFY changed)

 public:
  void SetRewardData(const ContestReward& reward);
  static QString TextOf(const ContestReward& reward);  // for example "2000 COINS"

 private:
  QString text;
  int coins = 0;
  bool isWrapped = false;
};
