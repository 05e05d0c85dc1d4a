#pragma once
#include "packwars/packwar_game_controller.h"
#include "shell/navigation/general_base.h"

// The battle itself: both sides, the cards in his hand, and what becomes of each round.
class RunningViewPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(PackwarGameController* game MEMBER game_ NOTIFY changed)

 signals:
  void changed();

 private:
  PackwarGameController* game_ = nullptr;
};
