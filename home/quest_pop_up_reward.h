#pragma once
#include "api/models/reward.h"
#include "shell/ui/remote_image_behaviour.h"

// One of the things that a quest brings.
class QuestPopUpReward : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, rewardIcon)
  Q_PROPERTY(QString rewardText MEMBER rewardText NOTIFY changed)
  Q_PROPERTY(bool isWrapped MEMBER isWrapped NOTIFY changed)  // a pack or a box, seen as the store shows it

 public:
  void SetRewards(const QuestReward& reward);
  static QString TextOf(const QuestReward& reward);

 signals:
  void changed();

 private:
  QString rewardText;
  bool isWrapped = false;
};
