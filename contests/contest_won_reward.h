#pragma once
#include "api/models/contest.h"
#include "contests/contest_reward_item.h"
#include "contests/contest_team_view.h"
#include "shell/navigation/pop_up_view.h"

// The result of one of the user's teams in a contest. If the team has won a prize, a full-screen animation
// shows its rank, cards and prize. Otherwise, there is only a short message.
class ContestWonReward : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(ContestRewardItem, prize)
  Q_PROPERTY(QString contestName READ ContestName NOTIFY changed)
  Q_PROPERTY(QString teamName READ TeamName NOTIFY changed)
  Q_PROPERTY(QString noRewardsText READ NoRewardsText NOTIFY changed)  // empty if the team has won a prize
  Q_PROPERTY(int rank READ Rank NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)  // number of cards

 public:
  enum AnimationStep { Lamps, Number, Cards, Prize };
  Q_ENUM(AnimationStep)
  static void Open(const OtherUser& team);

  // Shows the team's card with this index. The captain comes first, then the other cards by points.
  Q_INVOKABLE void Fill(CardFace* face, int index) { face->Show(cards_[index].card, false); }
  Q_INVOKABLE void OnAnimationStep(AnimationStep step);

 protected:
  void OnDestroyed() override;

 private:
  void SetWonData(const UserRewardsData& won, const ContestTeamDetail& team);
  void FetchCoins();
  QString ContestName() const;
  QString TeamName() const { return QString("TEAM %1").arg(won_.team_number); }
  QString NoRewardsText() const;
  int Rank() const { return won_.rank.toInt(); }
  int Count() const { return int(cards_.size()); }

  UserRewardsData won_;
  ScoredCards cards_;
  bool areCoinsFetched_ = false;
};
