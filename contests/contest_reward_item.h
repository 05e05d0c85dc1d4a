#pragma once
#include "contests/contest_prize.h"

// The prizes for a rank or a range of ranks. Used for the rows in the list of all prizes, and for the prize
// of a single team.
class ContestRewardItem : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(ContestPrize, reward1)
  PART(ContestPrize, reward2)
  // row number, which determines the color: gold, silver and bronze for the first three rows
  Q_PROPERTY(int index MEMBER index NOTIFY changed)
  Q_PROPERTY(QString rankText MEMBER rankText NOTIFY changed)

 public:
  void SetData(const std::vector<ContestReward>& rewards, int firstRank, int lastRank, int index);

 private:
  int index = 0;
  QString rankText;
};
