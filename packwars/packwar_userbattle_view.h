#pragma once
#include "api/models/pack_wars.h"
#include "shell/countdown.h"
#include "shell/navigation/general_base.h"
#include "shell/user_picture.h"

// Where a battle begins: the user's rank, what he has won and lost, and the button. A battle that he has left
// is played to its end by the league meanwhile; he finds how long that takes, and then its result.
class PackwarUserbattleView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, userImage)
  Q_PROPERTY(QString userName READ UserName NOTIFY changed)
  Q_PROPERTY(int rank READ Rank NOTIFY changed)  // 0: he has never fought
  Q_PROPERTY(int battleWon READ BattleWon NOTIFY changed)
  Q_PROPERTY(int battleLost READ BattleLost NOTIFY changed)
  Q_PROPERTY(Face face READ GetFace NOTIFY changed)
  Q_PROPERTY(QString battleStatus READ BattleStatus NOTIFY changed)  // on the button

 public:
  enum Face { Loading, Pending, Start };  // of the button; only the last one can be tapped
  Q_ENUM(Face)

  // Whether a battle of his still runs, or has ended while he was away.
  void FetchPendingBattleInfo();
  // How a battle has ended, round by round. After one that was just fought he may fight another one.
  void GetSummary(const QString& battleId, bool canPlayAgain);
  Q_INVOKABLE void OnStartTapAction();
  Q_INVOKABLE void InfoButtonAction();

  // His own row of the leaderboards.
  const BPLeader& UserL() const { return userL_; }

 signals:
  void changed();
  void figuresChanged();
  void introduced();  // it is known how he stands: the show may begin

 protected:
  void OnCreated() override;
  void OnFirstActive() override;
  void OnActivated() override;

 private:
  void UpdateUserRanks();
  void SetData(const BPBattle& battle);
  void Take(const BattleInfo& battle, bool canPlayAgain);
  void CountDown(qint64 endsAt);
  void ShowSummaryScreen(const BattleInfo& battle, bool canPlayAgain);
  void SetFace(Face face);

  QString UserName() const;
  int Rank() const { return userL_.battle.rnk; }
  int BattleWon() const { return userL_.battle.wins; }
  int BattleLost() const { return userL_.battle.b_cnt - userL_.battle.wins; }
  Face GetFace() const { return face_; }
  QString BattleStatus() const;

  BPLeader userL_;
  Face face_ = Loading;
  bool isAPICalling_ = false, isIntroduced_ = false;
  Countdown pendingTimer_;
  qint64 left_ = 0;
};
