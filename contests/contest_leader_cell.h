#pragma once
#include "api/models/leader_board.h"
#include "shell/ui/table_view_cell.h"
#include "shell/user_picture.h"

// A team on a contest's leaderboard. Tapping it shows the team's cards. Once the games have begun, the
// user's own teams also have a button that shows their prize.
class ContestLeaderCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, mImagePlayerAvatar)
  Q_PROPERTY(QString playerNameText MEMBER playerNameText NOTIFY changed)  // escaped
  Q_PROPERTY(QString playerTeamNameText MEMBER playerTeamNameText NOTIFY changed)
  Q_PROPERTY(QString playerPointsText MEMBER playerPointsText NOTIFY changed)
  Q_PROPERTY(int rank READ Rank NOTIFY changed)
  Q_PROPERTY(bool isMine READ IsMine NOTIFY changed)
  Q_PROPERTY(bool hasReward READ HasReward NOTIFY changed)

 public:
  using TableViewCell::TableViewCell;
  void Load(const OtherUser& team, bool hasBegun);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void RewardButtonAction();

 private:
  int Rank() const { return userDetail.rank; }
  bool IsMine() const;
  bool HasReward() const { return hasBegun_ && IsMine(); }
  QString playerNameText, playerTeamNameText, playerPointsText;
  OtherUser userDetail;
  bool hasBegun_ = false;
};
