#pragma once
#include "api/models/reward.h"
#include "shell/ui/remote_image_behaviour.h"

// A row in a quest's pop-up that shows one reward.
class QuestPopUpReward : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, rewardIcon)
  Q_PROPERTY(QString rewardText MEMBER rewardText NOTIFY changed)
  // packs and boxes have their own pictures; other rewards have only an icon
  Q_PROPERTY(bool isPackOrBox MEMBER isPackOrBox NOTIFY changed)

 public:
  void SetRewards(const QuestReward& reward);
  static QString TextOf(const QuestReward& reward);

 private:
  QString rewardText;
  bool isPackOrBox = false;
};
