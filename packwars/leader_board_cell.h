#pragma once
#include "api/models/pack_wars.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"

// A leaderboard row. Shows either a user's rank and number of wins, or only their win percentage. Tapping it
// shows all their statistics.
class LeaderBoardCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, leaderImage)
  Q_PROPERTY(QString leaderName READ LeaderName NOTIFY changed)
  Q_PROPERTY(int rank READ Rank NOTIFY changed)  // 0 hides the rank
  Q_PROPERTY(QString points READ Points NOTIFY changed)
  Q_PROPERTY(bool isMine READ IsMine NOTIFY changed)

 public:
  using TableViewCell::TableViewCell;
  void SetDataForBPLeaderBoard(const BPLeader& leader, bool isPercent);
  Q_INVOKABLE void TapAction();

 private:
  QString LeaderName() const;
  int Rank() const { return isPercent_ ? 0 : leader_.battle.rnk; }
  QString Points() const;
  bool IsMine() const;

  BPLeader leader_;
  bool isPercent_ = false;
};
