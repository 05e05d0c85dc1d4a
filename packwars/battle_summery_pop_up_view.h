#pragma once
#include "api/models/battle.h"
#include "api/models/pack_wars.h"
#include "packwars/battle_summery_card_cell.h"
#include "shell/format_count.h"
#include "shell/navigation/pop_up_view.h"

// Converts the server's record of a battle to the user's point of view.
WarDetails WarDetailsOf(const BattleInfo& battle);

// The result of a battle, with the rounds that the user has won and lost.
class BattleSummeryPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString titleText READ GetTitle NOTIFY changed)
  // positive if the user has won, negative if they have lost, 0 for a tie
  Q_PROPERTY(int outcome READ Outcome NOTIFY changed)
  // The indices of the rounds to show on each side, and labels such as "3 ROUNDS". Tied rounds are shown on
  // both sides, but not counted in the labels.
  Q_PROPERTY(QList<int> won READ Won NOTIFY changed)
  Q_PROPERTY(QList<int> lost READ Lost NOTIFY changed)
  Q_PROPERTY(QString wonRoundsText READ WonText NOTIFY changed)
  Q_PROPERTY(QString lostRoundsText READ LostText NOTIFY changed)
  Q_PROPERTY(bool canPlayAgain MEMBER canPlayAgain_ NOTIFY changed)

 public:
  // Passes true to `closed` if the user wants to play another battle.
  static void Open(const WarDetails& details, bool canPlayAgain, Callback<bool> closed);

  Q_INVOKABLE void LoadCell(BattleSummeryCardCell* cell, int round, bool isMine) const;
  Q_INVOKABLE void PlayOutcomeSound() const;  // plays the victory or defeat sound, or nothing after a tie
  Q_INVOKABLE void OnBattleAgainButtonAction() { Close(true); }
  Q_INVOKABLE void OnCloseButton() { Close(false); }
  void OnBack() override { Close(false); }

 private:
  QString GetTitle() const;
  int Outcome() const;
  QList<int> RoundsExcept(EBattleStatus other) const;
  QList<int> Won() const { return RoundsExcept(EBattleStatus::Loss); }
  QList<int> Lost() const;
  QString WonText() const { return FormatCount(warDetails_.Count(EBattleStatus::Won), "ROUND"); }
  QString LostText() const { return FormatCount(warDetails_.Count(EBattleStatus::Loss), "ROUND"); }
  void FireAnalytics() const;
  void Close(bool playAgain);

  WarDetails warDetails_;
  bool canPlayAgain_ = false;
  Callback<bool> closed_;
};
