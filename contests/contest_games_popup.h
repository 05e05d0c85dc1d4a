#pragma once
#include "api/models/contest.h"
#include "shell/navigation/pop_up_view.h"

// The games on which a contest is played.
class ContestGamesPopup : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  static void Open(const ContestData& contest);
};
