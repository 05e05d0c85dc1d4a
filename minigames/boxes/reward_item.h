#pragma once
#include "api/models/mystery_box.h"
#include "shell/ui/remote_image_behaviour.h"

// A tile on the mystery box landing page. It shows either the highest reward of one type (RewardItem.qml) or
// a jackpot prize (JackpotItem.qml).
class RewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, rewardIcon)
  Q_PROPERTY(QString rewardType MEMBER rewardType NOTIFY changed)
  Q_PROPERTY(QString rewardCount MEMBER rewardCount NOTIFY changed)
  Q_PROPERTY(QString rewardPackName MEMBER rewardPackName NOTIFY changed)
  // The foul tile shows this text instead of a count. Empty on all other tiles.
  Q_PROPERTY(QString fumbleText MEMBER fumbleText NOTIFY changed)
  Q_PROPERTY(bool isCovers MEMBER isCovers NOTIFY changed)  // true for sleeves and for hard covers
  Q_PROPERTY(bool isPackPicture MEMBER isPackPicture NOTIFY changed)

 public:
  void SetRewards(const MysteryBoxJackpotRewardsData& data, bool isJackPot);

 private:
  void SetPack(const MysteryPackReward& pack, bool isJackPot);
  void ChangePackName();

  MysteryBoxJackpotRewardsData m_data;
  size_t packIndex = 0;
  QString rewardType, rewardCount, rewardPackName, fumbleText;
  bool isCovers = false, isPackPicture = false;
};
