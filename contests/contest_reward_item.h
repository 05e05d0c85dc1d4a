#pragma once
#include "contests/contest_prize.h"

// What some ranks win. The template says how it looks: a row among others, or the prize of one team.
class ContestRewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(ContestPrize, reward1)
  PART(ContestPrize, reward2)
  Q_PROPERTY(int index MEMBER index NOTIFY changed)  // the first rows are gold, silver and bronze
  Q_PROPERTY(QString rankText MEMBER rankText NOTIFY changed)

 public:
  void SetData(const std::vector<ContestReward>& rewards, int firstRank, int lastRank, int index);

 signals:
  void changed();

 private:
  int index = 0;
  QString rankText;
};
