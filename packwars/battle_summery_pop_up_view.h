#pragma once
#include "api/models/battle.h"
#include "api/models/pack_wars.h"
#include "shell/navigation/pop_up_view.h"

// The rounds as the league has recorded them, seen from the user's side.
WarDetails WarDetailsOf(const BattleInfo& battle);

// How a battle has ended: the rounds that he has won, and those that he has lost.
class BattleSummeryPopUpView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  // `closed` says whether he wants another battle.
  static void Open(const WarDetails& details, bool canPlayAgain, Callback<bool> closed);
};
