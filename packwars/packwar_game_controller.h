#pragma once
#include <QQmlEngine>

#include "packwars/korvex_controller.h"

// One battle, from the search for an opponent to its end: it creates it, deals the cards, lets both sides
// play by the rules of api/models/battle.h, reports each round, and plays on for an opponent who goes. What
// the screen shows follows from its state; it only says that something has changed.
class PackwarGameController : public QObject {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("The scene has one.")
  Q_PROPERTY(Step step READ GetStep NOTIFY changed)
 public:
  enum Step {
    Idle,
    Lobby,   // he waits for somebody
    Versus,  // it is told who that is
    Fight
  };
  Q_ENUM(Step)

  explicit PackwarGameController(QObject* parent);
  void Init(const PackDetail& pack);
  // He leaves. What has begun the league plays to its end.
  void Quit();

  Step GetStep() const { return step_; }
  const PackDetail& Pack() const { return pack_; }
  const Opponent& GetOpponent() const { return opponent_; }
  bool IsConnected() const { return korvexController_.IsConnected(); }
  int WaitLeft() const { return waitLeft_; }  // seconds for somebody to come
  const Battle* GetBattle() const {
    return battle_ ? &*battle_ : nullptr;
  }  // none before it is known whom he fights
  // Who is still needed: not when he has gone, or once all is decided.
  bool IsAgainstPerson() const { return battle_ && !battle_->IsSimulated() && !battle_->IsDecided(); }

  // The player's taps. False: nothing happens now.
  bool CardSelected(const QString& card_id);
  bool ParameterSelected(ECardParameter parameter);
  bool OnCardConfirmed();
  void SetHeld(bool isHeld);  // time stands still while he is taught
  static void EndLesson();    // from now on he fights as everybody does

  Event<const QString&> onCompleted;  // the battle's id: its last round has been shown
  Event<> onDismissed;                // the battle ended without a result

 signals:
  void changed();
  void ticked();  // time has passed

 private:
  void SetStep(Step step);
  void StartBotGame();
  void Connect(Battle::Role role, const Opponent& opponent);
  void CreateBattle();
  void GetBattleCards(const QString& battleId);
  void Deal();
  void Pass(double seconds);
  void CarryOut();
  void Obey();
  void ExchangeCards();
  void Dismiss(const QString& text, Callback<bool> then = {});
  void GoHome(const QString& text);  // the league can't be reached, or doesn't agree

  KorvexController korvexController_{this};
  PackDetail pack_;
  Opponent opponent_;
  Step step_ = Idle;
  std::optional<Battle> battle_;
  QString battleId_;
  std::vector<Card> own_, others_;  // dealt, but not shown yet
  std::optional<BattleExchange> report_;
  bool isExchanging_ = false;
  int waitLeft_ = 0;
  Frames::Id beat_ = 0, introduction_ = 0, forfeit_ = 0;
};
