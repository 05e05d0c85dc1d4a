#pragma once
#include <QQmlEngine>

#include "packwars/korvex_controller.h"

// Runs a battle from the search for an opponent to the last round: creates the battle, deals the cards,
// applies the rules (see api/models/battle.h), reports each round to the server, and simulates the opponent
// if they leave. The screens read the controller's state whenever it emits a signal.
class PackwarGameController : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("Use PackwarsViewController.game.")
  Q_PROPERTY(Step step READ GetStep NOTIFY changed)
 public:
  enum Step {
    Idle,
    Lobby,   // waiting for an opponent
    Versus,  // introducing the opponent
    Fight
  };
  Q_ENUM(Step)

  explicit PackwarGameController(QObject* parent);
  void Init(const PackDetail& pack);
  // Leaves the battle. If it has already begun, the server finishes it for the user.
  void Quit();

  Step GetStep() const { return step_; }
  const PackDetail& Pack() const { return pack_; }
  const Opponent& GetOpponent() const { return opponent_; }
  bool IsConnected() const { return korvexController_.IsConnected(); }
  int WaitLeft() const { return waitLeft_; }  // seconds left to find an opponent
  // Returns `nullptr` until an opponent is found.
  const Battle* GetBattle() const { return battle_ ? &*battle_ : nullptr; }
  // Returns whether the battle still needs the other user: the opponent is a real user who hasn't left, and
  // at least one round is undecided.
  bool NeedsOtherUser() const { return battle_ && !battle_->IsSimulated() && !battle_->IsDecided(); }

  // These functions handle the user's taps. They return false if the tap has no effect.
  bool CardSelected(const QString& card_id);
  bool ParameterSelected(ECardParameter parameter);
  bool OnCardConfirmed();
  void SetPaused(bool isPaused);  // pauses the countdown during the tutorial
  static void CompleteTutorial();

  Event<const QString&> onCompleted;  // emitted with the battle's ID after the last round's result was shown
  Event<> onDismissed;                // the battle ended without a result

 signals:
  void changed();
  void ticked();  // the time remaining has changed

 private:
  void SetStep(Step step);
  void OnNoOpponent();
  void StartBotGame();
  void Connect(Battle::Role role, const Opponent& opponent);
  void CreateBattle();
  void GetBattleCards(const QString& battleId);
  void Deal();
  void Advance(double seconds);
  void SendOutgoing();
  void UpdateFromBattle();
  void ExchangeCards();
  void Dismiss(const QString& text, Callback<bool> then = {});
  // Ends the battle after a server error. Shows `text` in an alert, and then opens the home screen.
  void GoHome(const QString& text);

  KorvexController korvexController_{this};
  PackDetail pack_;
  Opponent opponent_;
  Step step_ = Idle;
  std::optional<Battle> battle_;
  QString battleId_;
  std::vector<Card> ownCards_, opponentCards_;  // as dealt by the server; empty until loaded
  std::optional<BattleExchange> report_;
  bool isExchanging_ = false;
  int waitLeft_ = 0;
  std::unique_ptr<QObject> networkCheck_;  // deleted to cancel the check
  Frames::Id tick_ = 0, introduction_ = 0, forfeit_ = 0;
};
