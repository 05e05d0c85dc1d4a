#pragma once
#include "api/models/pack_wars.h"
#include "shell/navigation/general_base.h"

// Where a battle begins: the user's rank, what he has won and lost, and the button. A battle that he has left
// is played to its end by the league meanwhile; he finds how long that takes, and then its result.
class PackwarUserbattleView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT

 public:
  void FetchPendingBattleInfo();
  // How a battle has ended, round by round. After one that was just fought he may fight another one.
  void GetSummary(const QString& battleId, bool canPlayAgain);
  Q_INVOKABLE void OnStartTapAction();
};
