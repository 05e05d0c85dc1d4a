#pragma once
#include "api/models/battle.h"
#include "api/models/pack_wars.h"
#include "packwars/battle_summery_card_cell.h"
#include "shell/navigation/pop_up_view.h"

// The rounds as the league has recorded them, seen from the user's side.
WarDetails WarDetailsOf(const BattleInfo& battle);

// How a battle has ended: the rounds that he has won, and those that he has lost.
class BattleSummeryPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString titleText READ GetTitle NOTIFY changed)
  Q_PROPERTY(int outcome READ Outcome NOTIFY changed)  // above 0: he has won; below: he has lost
  // Each side's rounds, from 0, and how many it has won. Drawn ones stand on both.
  Q_PROPERTY(QList<int> won READ Won NOTIFY changed)
  Q_PROPERTY(QList<int> lost READ Lost NOTIFY changed)
  Q_PROPERTY(QString wonRoundsText READ WonText NOTIFY changed)
  Q_PROPERTY(QString lostRoundsText READ LostText NOTIFY changed)
  Q_PROPERTY(bool canPlayAgain MEMBER canPlayAgain_ NOTIFY changed)

 public:
  // `closed` says whether he wants another battle.
  static void Open(const WarDetails& details, bool canPlayAgain, Callback<bool> closed);

  Q_INVOKABLE void LoadCell(BattleSummeryCardCell* cell, int round, bool isMine) const;
  Q_INVOKABLE void TellOutcome() const;  // it is heard
  Q_INVOKABLE void OnBattleAgainButtonAction() { Close(true); }
  Q_INVOKABLE void OnCloseButton() { Close(false); }
  void OnBack() override { Close(false); }

 signals:
  void changed();

 private:
  QString GetTitle() const;
  int Outcome() const;
  QList<int> RoundsBut(EBattleStatus other) const;
  QList<int> Won() const { return RoundsBut(EBattleStatus::Loss); }
  QList<int> Lost() const;
  QString WonText() const { return CheckRounds(warDetails_.Count(EBattleStatus::Won)); }
  QString LostText() const { return CheckRounds(warDetails_.Count(EBattleStatus::Loss)); }
  static QString CheckRounds(int number);
  void FireAnalytics() const;
  void Close(bool again);

  WarDetails warDetails_;
  bool canPlayAgain_ = false;
  Callback<bool> closed_;
};
