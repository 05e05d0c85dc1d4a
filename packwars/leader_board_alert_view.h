#pragma once
#include "api/models/pack_wars.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/user_picture.h"

// A pop-up with a user's wins and losses.
class LeaderBoardAlertView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, playerImage)
  Q_PROPERTY(QString playerName READ PlayerName NOTIFY changed)
  Q_PROPERTY(int wins READ Wins NOTIFY changed)
  Q_PROPERTY(int lost READ Lost NOTIFY changed)
  Q_PROPERTY(int winPercent READ WinPercent NOTIFY changed)

 public:
  LeaderBoardAlertView() : PopUpView(BackPriority::Leaderboard) {}
  static void Open(const BPLeader& leader);

 private:
  QString PlayerName() const;
  int Wins() const { return leader_.battle.wins; }
  int Lost() const;
  int WinPercent() const;

  BPLeader leader_;
};
