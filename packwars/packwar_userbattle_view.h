#pragma once
#include "api/models/pack_wars.h"
#include "shell/countdown.h"
#include "shell/navigation/general_base.h"
#include "shell/user_picture.h"

// The first tab on the battle screen: the user's rank, wins and losses, and a button that starts a battle. If
// the user leaves a battle, the server finishes it for them. This tab then shows the time remaining, and
// later the result.
class PackwarUserbattleView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, userImage)
  Q_PROPERTY(QString userName READ UserName NOTIFY changed)
  Q_PROPERTY(int rank READ Rank NOTIFY changed)  // 0 if the user has never played a battle
  Q_PROPERTY(int battleWon READ BattleWon NOTIFY changed)
  Q_PROPERTY(int battleLost READ BattleLost NOTIFY changed)
  Q_PROPERTY(ButtonState buttonState READ GetButtonState NOTIFY changed)
  Q_PROPERTY(QString battleStatus READ BattleStatus NOTIFY changed)  // the button's text

 public:
  enum ButtonState { Loading, Pending, Start };  // the button can only be tapped in the Start state
  Q_ENUM(ButtonState)

  // Checks whether the user has left a battle. If so, shows the time remaining, or the result if the battle
  // is over.
  void FetchPendingBattleInfo();
  // Shows the result of a battle, round by round. `canPlayAgain` adds a button that starts another one.
  void GetSummary(const QString& battleId, bool canPlayAgain);
  Q_INVOKABLE void OnStartTapAction();
  Q_INVOKABLE void InfoButtonAction();

  // The user's own row on the leaderboards.
  const BPLeader& UserL() const { return userL_; }

 signals:
  void figuresChanged();
  // the request for the user's statistics has finished, so the opening animation can start
  void readyForIntro();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;
  void OnActivated() override;

 private:
  void UpdateUserRanks();
  void SetData(const BPBattle& battle);
  void HandleBattle(const BattleInfo& battle, bool canPlayAgain);
  void CountDown(qint64 endsAt);
  void ShowSummaryScreen(const BattleInfo& battle, bool canPlayAgain);
  void SetButtonState(ButtonState buttonState);

  QString UserName() const;
  int Rank() const { return userL_.battle.rnk; }
  int BattleWon() const { return userL_.battle.wins; }
  int BattleLost() const { return userL_.battle.b_cnt - userL_.battle.wins; }
  ButtonState GetButtonState() const { return buttonState_; }
  QString BattleStatus() const;

  BPLeader userL_;
  ButtonState buttonState_ = Loading;
  bool isAPICalling_ = false, isIntroPlayed_ = false;
  Countdown pendingTimer_;
  qint64 secondsLeft_ = 0;
};
