#pragma once
#include "api/models/album.h"
#include "engine/node.h"
#include "engine/picture.h"
#include "shell/countdown.h"

// Shows one reward for completing a sub-collection, its conditions, and whether the user can claim it.
class CollectionRewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, mRewardIcon)
  Q_PROPERTY(QString mRewardTitle MEMBER mRewardTitle NOTIFY changed)
  Q_PROPERTY(QString mRewardDescription MEMBER mRewardDescription NOTIFY changed)
  Q_PROPERTY(QString mRewardDescription2 MEMBER mRewardDescription2 NOTIFY changed)
  // the countdown's text; empty if no countdown is running
  Q_PROPERTY(QString mRewardTimer MEMBER mRewardTimer NOTIFY changed)
  Q_PROPERTY(State state MEMBER state NOTIFY changed)

 public:
  enum State { Unavailable, Claimable, Claimed, Expired };
  Q_ENUM(State)

  void LoadCellData(const CollectionRewardsRules& rule, const GroupCounter& counter);

  static QString TitleOf(const CollectionRewardsRules& rule);

 signals:
  void claimed();          // emitted when the user taps CLAIM
  void becameAvailable();  // emitted when the countdown to the reward ends

 private:
  void CountDown(qint64 left);

  CollectionRewardsRules mRewardRules;
  QString mRewardTitle, mRewardDescription, mRewardDescription2, mRewardTimer;
  State state = Unavailable;
  Countdown countdown;
};
