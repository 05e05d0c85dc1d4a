#pragma once
#include "packwars/packwar_game_controller.h"
#include "shell/navigation/general_base.h"

// Where he waits for somebody to fight, and reads who that is.
class LobbyUI : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(PackwarGameController* game MEMBER game_ NOTIFY changed)

 signals:
  void changed();

 private:
  PackwarGameController* game_ = nullptr;
};
