#pragma once
#include "api/models/mystery_box.h"
#include "shell/ui/remote_image_behaviour.h"

// What the boxes hold of one kind, or a prize of the jackpot. The template says how either looks.
class RewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, rewardIcon)
  Q_PROPERTY(QString rewardType MEMBER rewardType NOTIFY changed)
  Q_PROPERTY(QString rewardCount MEMBER rewardCount NOTIFY changed)
  Q_PROPERTY(QString rewardPackName MEMBER rewardPackName NOTIFY changed)
  Q_PROPERTY(QString fumbleText MEMBER fumbleText NOTIFY changed)  // in place of a count
  Q_PROPERTY(bool isCovers MEMBER isCovers NOTIFY changed)         // sleeves and hard covers alike
  Q_PROPERTY(bool isWrapped MEMBER isWrapped NOTIFY changed)       // the icon shows the very pack

 public:
  void SetRewards(const MysteryBoxJackpotRewardsData& data, bool isJackPot);

 signals:
  void changed();

 private:
  void SetPack(const MysteryPackReward& pack, bool isJackPot);
  void ChangePackName();

  MysteryBoxJackpotRewardsData m_data;
  size_t count = 0;  // the pack that is shown
  QString rewardType, rewardCount, rewardPackName, fumbleText;
  bool isCovers = false, isWrapped = false;
};
