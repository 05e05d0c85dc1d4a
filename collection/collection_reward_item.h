#pragma once
#include "api/models/album.h"
#include "engine/node.h"
#include "engine/picture.h"
#include "shell/countdown.h"

// One reward of a sub-collection: what it is, what it takes, and how it stands with it.
class CollectionRewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, mRewardIcon)
  Q_PROPERTY(QString mRewardTitle MEMBER mRewardTitle NOTIFY changed)
  Q_PROPERTY(QString mRewardDescription MEMBER mRewardDescription NOTIFY changed)
  Q_PROPERTY(QString mRewardDescription2 MEMBER mRewardDescription2 NOTIFY changed)
  Q_PROPERTY(QString mRewardTimer MEMBER mRewardTimer NOTIFY changed)  // empty: it isn't bound to a date
  Q_PROPERTY(State state MEMBER state NOTIFY changed)

 public:
  enum State { Waiting, Claimable, Claimed, Expired };
  Q_ENUM(State)

  void LoadCellData(const CollectionRewardsRules& rule, const GroupCounter& counter);

  static QString TitleOf(const CollectionRewardsRules& rule);

 signals:
  void changed();
  void claimed();  // its button was tapped
  void opened();   // the date has come from which on it can be claimed

 private:
  void CountDown(qint64 left);

  CollectionRewardsRules mRewardRules;
  QString mRewardTitle, mRewardDescription, mRewardDescription2, mRewardTimer;
  State state = Waiting;
  Countdown countdown;
};
