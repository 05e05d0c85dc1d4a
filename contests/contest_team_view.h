#pragma once
#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "api/models/leader_board.h"
#include "contests/scored_cards.h"
#include "shell/countdown.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/card_face.h"
#include "shell/user_picture.h"

class TeamViewItem : public Node {
  Q_OBJECT
  QML_NAMED_ELEMENT(TeamViewItemBase)
  PART(CardFace, face)
  Q_PROPERTY(QString place READ Place NOTIFY changed)
  Q_PROPERTY(QString points READ Points NOTIFY changed)
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY changed)
  Q_PROPERTY(bool isCaptain READ IsCaptain NOTIFY changed)
  Q_PROPERTY(bool isEmpty READ IsEmpty NOTIFY changed)

 public:
  void Load(const ScoredCard& item);
  Q_INVOKABLE void TapAction();

 private:
  QString Place() const { return item_.place; }
  QString Points() const;
  int Multiplier() const { return item_.card.multiplier; }
  bool IsCaptain() const { return item_.isCaptain; }
  bool IsEmpty() const { return item_.IsEmpty(); }
  ScoredCard item_;
};

// A team in a contest, with the points that each card has scored. The user's own teams can be edited until
// the games begin.
class ContestTeamView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, mImagePlayerAvatar)
  Q_PROPERTY(QString title MEMBER title_ NOTIFY changed)
  Q_PROPERTY(QString subtitle MEMBER subtitle_ NOTIFY changed)
  Q_PROPERTY(QString points MEMBER points_ NOTIFY changed)
  Q_PROPERTY(int rank MEMBER rank_ NOTIFY changed)  // 0 hides the rank
  Q_PROPERTY(int count READ Count NOTIFY changed)   // number of positions
  Q_PROPERTY(bool canEdit MEMBER canEdit_ NOTIFY changed)

 public:
  static void Open(const ContestTeamData& team, const ContestData& contest);
  static void Open(const OtherUser& team);  // opens a team from the leaderboard

  Q_INVOKABLE void Fill(TeamViewItem* item, int index) { item->Load(cards_[index]); }
  Q_INVOKABLE void EditButtonAction();

 private:
  void SetData(const ContestTeamDetail& team, const ContestData& contest);
  void SetData(const CardWiseDetail& team);
  int Count() const { return int(cards_.size()); }

  ContestData contest_;
  TeamBody team_;
  ScoredCards cards_;
  QString title_, subtitle_, points_;
  int rank_ = 0;
  bool canEdit_ = false;
  Countdown countdown_;
};
