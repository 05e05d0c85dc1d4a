#pragma once
#include "engine/audio.h"
#include "packwars/packwar_game_controller.h"
#include "packwars/packwar_user_card_cell.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/pointing_hand.h"
#include "shell/user_picture.h"

// The arena where a battle is played. It shows both sides' cards, the two cards of the current round, and the
// round's result. All of this is derived from the battle's state; the animations are in Arena.qml.
class RunningViewPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, userCard)  // the cards that the user and the opponent have played in this round
  PART(CardFace, oppoenentCard)
  PARTS(PackwarUserCardCell, userCards)  // five card slots on each side
  PARTS(PackwarUserCardCell, opponentCards)
  PART(UserPicture, playerProfileImage)
  PART(UserPicture, opponentProfileImage)
  PART(PointingHand, tutorial)
  // The controls that the tutorial explains, in this order.
  PART(QQuickItem, cardsContent)
  PART(QQuickItem, cardParameterCells)
  PART(QQuickItem, confirmLockButton)
  Q_PROPERTY(PackwarGameController* game MEMBER game_ NOTIFY changed)
  Q_PROPERTY(RoundState roundState READ GetRoundState NOTIFY changed)
  Q_PROPERTY(bool isLeading READ IsLeading NOTIFY changed)  // whether the user plays first in this round
  Q_PROPERTY(bool hasCard READ HasCard NOTIFY changed)      // whether the user has chosen a card
  Q_PROPERTY(bool hasOpponentCard READ HasOpponentCard NOTIFY changed)
  Q_PROPERTY(bool canConfirm READ CanConfirm NOTIFY changed)
  // The number of rounds that the user won and lost before the current one, and whether the score is tied
  // going into the last round.
  Q_PROPERTY(int won READ Won NOTIFY changed)
  Q_PROPERTY(int lost READ Lost NOTIFY changed)
  Q_PROPERTY(bool isDecider READ IsDecider NOTIFY changed)
  Q_PROPERTY(QString infoText READ InfoText NOTIFY changed)  // whose turn it is
  Q_PROPERTY(QString roundStatusText READ RoundStatusText NOTIFY changed)
  // 1 if the user has won the round, -1 if they have lost it, 0 for a tie
  Q_PROPERTY(int status READ Status NOTIFY changed)
  Q_PROPERTY(QString userName READ UserName NOTIFY changed)
  Q_PROPERTY(QString opponentName READ OpponentName NOTIFY changed)
  // All stats of the user's card, and which of them are compared in this round. Both lists are indexed by
  // ECardParameter.
  Q_PROPERTY(QList<int> values READ Values NOTIFY changed)
  Q_PROPERTY(QList<bool> isSelected READ IsSelected NOTIFY changed)
  // The names of the two compared stats, in the order in which they were picked, and their values on both
  // cards.
  Q_PROPERTY(QStringList parameters READ Parameters NOTIFY changed)
  Q_PROPERTY(QList<int> userScores READ UserScores NOTIFY changed)
  Q_PROPERTY(QList<int> opponentScores READ OpponentScores NOTIFY changed)
  Q_PROPERTY(double turnLeft READ TurnLeft NOTIFY ticked)  // seconds left in this turn
  Q_PROPERTY(double turnTime READ TurnTime CONSTANT)

 public:
  enum RoundState {
    MyTurn,
    OpponentsTurn,
    BothPlayed,  // both cards are on the table
    Decided      // the result of the round is shown
  };
  Q_ENUM(RoundState)

  RoundState GetRoundState() const;
  Q_INVOKABLE void OnClick(PackwarUserCardCell* cell);  // handles a tap on a card in the user's hand
  Q_INVOKABLE void ParameterSelected(int parameter);
  Q_INVOKABLE void OnCardConfirmed();
  Q_INVOKABLE void PlaySound(const QString& clip);
  // Returns the slot for the cards of the latest round: the user's slot if `isMine` is true, otherwise the
  // opponent's.
  Q_INVOKABLE QQuickItem* PlaceOfRound(bool isMine) const;
  // Updates the slots on both sides with the results of the rounds. `withLast` includes the current round;
  // pass true once its cards have left the table.
  Q_INVOKABLE void UpdateCardValue(bool withLast);

 signals:
  void ticked();
  void dealt();
  // A card was played. `from` is the slot from which it moves to the table.
  void cardPlayed(bool isMine, QQuickItem* from);

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void OnDestroyed() override { OnDeactivated(); }

 private:
  const Battle* CurrentBattle() const { return game_ ? game_->GetBattle() : nullptr; }
  const TurnDetails* LastRound() const;
  bool IsLeading() const { return CurrentBattle() && CurrentBattle()->IsLeading(); }
  bool HasCard() const { return CurrentBattle() && CurrentBattle()->Chosen(); }
  bool HasOpponentCard() const { return CurrentBattle() && CurrentBattle()->OpponentCard(); }
  bool CanConfirm() const { return CurrentBattle() && CurrentBattle()->CanConfirm(); }
  int CountBefore(EBattleStatus status) const;
  int Won() const { return CountBefore(EBattleStatus::Won); }
  int Lost() const { return CountBefore(EBattleStatus::Loss); }
  bool IsDecider() const {
    return CurrentBattle() && CurrentBattle()->Round() == Battle::kRounds && Won() == Lost();
  }
  QString InfoText() const;
  QString RoundStatusText() const;
  int Status() const;
  QString UserName() const;
  QString OpponentName() const;
  QList<int> Values() const;
  QList<bool> IsSelected() const;
  QStringList Parameters() const;
  QList<int> ScoresOf(const std::optional<Card>& card) const;
  QList<int> UserScores() const {
    return CurrentBattle() ? ScoresOf(CurrentBattle()->Chosen()) : QList<int>();
  }
  QList<int> OpponentScores() const {
    return CurrentBattle() ? ScoresOf(CurrentBattle()->OpponentCard()) : QList<int>();
  }
  double TurnLeft() const { return CurrentBattle() ? CurrentBattle()->TurnLeft() : 0; }
  static double TurnTime() { return Battle::kTurn; }

  void Deal();
  void Refresh();
  void Tick();
  void UpdateTutorial();
  PackwarUserCardCell* PlaceOf(const QString& card_id) const;

  PackwarGameController* game_ = nullptr;
  QString userCardId_, opponentCardId_;  // IDs of the cards on the table
  bool isTutorialRunning_ = false, isTicking_ = false;
};
