#pragma once
#include "packwars/packwar_game_controller.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/user_picture.h"

// The lobby, where the user waits for an opponent. Once an opponent is found, it shows their name and
// picture.
class LobbyUI : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, userImage)
  PART(UserPicture, opponentImage)
  PARTS(RemoteImageBehaviour, packs)  // images of the user's and the opponent's packs
  Q_PROPERTY(PackwarGameController* game MEMBER game_ NOTIFY changed)
  Q_PROPERTY(bool hasOpponent READ HasOpponent NOTIFY changed)
  Q_PROPERTY(QString userName READ UserName NOTIFY changed)
  Q_PROPERTY(QString opponentName READ OpponentName NOTIFY changed)
  Q_PROPERTY(QString packName READ PackName NOTIFY changed)
  Q_PROPERTY(QString infoText READ InfoText NOTIFY ticked)
  Q_PROPERTY(bool isConnected READ IsConnected NOTIFY ticked)
  Q_PROPERTY(int timerText READ TimerText NOTIFY ticked)  // seconds left to find an opponent
  Q_PROPERTY(double waitTime READ WaitTime CONSTANT)

 public:
  Q_INVOKABLE void PlaySound(const QString& clip);

 signals:
  void ticked();
  // An opponent was found. `wasHidden` is true if the screen wasn't visible before.
  void opponentFound(bool wasHidden);

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void OnDestroyed() override { OnDeactivated(); }

 private:
  bool HasOpponent() const { return game_ && game_->GetStep() > PackwarGameController::Lobby; }
  QString UserName() const;
  QString OpponentName() const;
  QString PackName() const { return game_ ? game_->Pack().pack_name.toUpper() : QString(); }
  bool IsConnected() const { return game_ && game_->IsConnected(); }
  QString InfoText() const;
  int TimerText() const { return game_ ? game_->WaitLeft() : 0; }
  static double WaitTime() { return KorvexController::kTimeToWait; }
  void Refresh();

  PackwarGameController* game_ = nullptr;
  bool isWaiting_ = false, isOpponentShown_ = false;
};
