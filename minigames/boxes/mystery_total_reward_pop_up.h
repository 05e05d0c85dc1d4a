#pragma once
#include "api/models/mystery_box.h"
#include "engine/picture.h"
#include "minigames/reward_totals.h"
#include "shell/navigation/pop_up_view.h"

// A row that shows one type of reward and the amount that the user has won.
class TotalRewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, rewardIcon)
  Q_PROPERTY(QString titleText MEMBER titleText NOTIFY changed)
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)

 public:
  void SetData(const Sprite& icon, const QString& title, const QString& description);

 private:
  QString titleText, descriptionText;
};

// Lists the rewards that the user has won so far in a mystery box game.
class MysteryTotalRewardPopUp : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, rows)

 public:
  // `packs` has one entry for each kind of pack. Does nothing if there are no rewards.
  static void Open(const RewardTotals& rewards, const std::vector<MysteryPackReward>& packs);

 private:
  void SetData(const RewardTotals& rewards, const std::vector<MysteryPackReward>& packs);
  void AddRow(CommonRewardType kind, int count, const QString& name);
};
