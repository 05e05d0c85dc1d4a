#pragma once
#include "engine/audio.h"
#include "packwars/packwar_game_controller.h"
#include "packwars/packwar_user_card_cell.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/pointing_hand.h"
#include "shell/user_picture.h"

// The battle itself: both sides, the cards in his hand, the two that meet, and what becomes of each round.
// What is to be seen follows from the battle; how it moves is told in the template.
class RunningViewPanel : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, userCard)  // those of the round
  PART(CardFace, oppoenentCard)
  PARTS(PackwarUserCardCell, userCards)  // five places a side
  PARTS(PackwarUserCardCell, opponentCards)
  PART(UserPicture, playerProfileImage)
  PART(UserPicture, opponentProfileImage)
  PART(PointingHand, tutorial)
  // At which the hand of the first battle points, one after the other.
  PART(QQuickItem, cardsContent)
  PART(QQuickItem, cardParameterCells)
  PART(QQuickItem, confirmLockButton)
  Q_PROPERTY(PackwarGameController* game MEMBER game_ NOTIFY changed)
  Q_PROPERTY(Moment moment READ GetMoment NOTIFY changed)
  Q_PROPERTY(bool isLeading READ IsLeading NOTIFY changed)  // the user, in this round
  Q_PROPERTY(bool hasCard READ HasCard NOTIFY changed)      // he has laid one down
  Q_PROPERTY(bool hasOpponentCard READ HasOpponentCard NOTIFY changed)
  Q_PROPERTY(bool canConfirm READ CanConfirm NOTIFY changed)
  // Rounds that each has won before this one, and whether it is the last and nobody is ahead.
  Q_PROPERTY(int won READ Won NOTIFY changed)
  Q_PROPERTY(int lost READ Lost NOTIFY changed)
  Q_PROPERTY(bool isDecider READ IsDecider NOTIFY changed)
  Q_PROPERTY(QString infoText READ InfoText NOTIFY changed)  // whose turn it is
  Q_PROPERTY(QString roundStatusText READ RoundStatusText NOTIFY changed)
  Q_PROPERTY(int status READ Status NOTIFY changed)  // 1: he has won the round; -1: lost it
  Q_PROPERTY(QString userName READ UserName NOTIFY changed)
  Q_PROPERTY(QString opponentName READ OpponentName NOTIFY changed)
  // Of his card, by parameter, and which of them count in this round.
  Q_PROPERTY(QList<int> values READ Values NOTIFY changed)
  Q_PROPERTY(QList<bool> isSelected READ IsSelected NOTIFY changed)
  // What counts, in the order in which it was chosen, and both cards' values for it.
  Q_PROPERTY(QStringList parameters READ Parameters NOTIFY changed)
  Q_PROPERTY(QList<int> userScores READ UserScores NOTIFY changed)
  Q_PROPERTY(QList<int> opponentScores READ OpponentScores NOTIFY changed)
  Q_PROPERTY(double turnLeft READ TurnLeft NOTIFY ticked)  // seconds
  Q_PROPERTY(double turnTime READ TurnTime CONSTANT)

 public:
  enum Moment {
    MyTurn,
    OpponentsTurn,
    Met,     // both cards lie there
    Decided  // the round's end is shown
  };
  Q_ENUM(Moment)

  Moment GetMoment() const;
  Q_INVOKABLE void OnClick(PackwarUserCardCell* cell);  // a card of the hand
  Q_INVOKABLE void ParameterSelected(int parameter);
  Q_INVOKABLE void OnCardConfirmed();
  Q_INVOKABLE void PlaySound(const QString& clip);
  // Where the cards of the round that was just played go: to its winner.
  Q_INVOKABLE QQuickItem* PlaceOfRound(bool isMine) const;
  // Each played round is marked in both rows; the one that is just being shown only when its cards have left.
  Q_INVOKABLE void UpdateCardValue(bool withLast);

 signals:
  void changed();
  void ticked();
  void dealt();
  // The user's card, or the other one's, leaves this place for the table.
  void placed(bool isMine, QQuickItem* from);

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void OnDestroyed() override { OnDeactivated(); }

 private:
  const Battle* Now() const { return game_ ? game_->GetBattle() : nullptr; }
  const TurnDetails* LastRound() const;
  bool IsLeading() const { return Now() && Now()->IsLeading(); }
  bool HasCard() const { return Now() && Now()->Chosen(); }
  bool HasOpponentCard() const { return Now() && Now()->Answered(); }
  bool CanConfirm() const { return Now() && Now()->CanConfirm(); }
  int Before(EBattleStatus status) const;
  int Won() const { return Before(EBattleStatus::Won); }
  int Lost() const { return Before(EBattleStatus::Loss); }
  bool IsDecider() const { return Now() && Now()->Round() == Battle::kRounds && Won() == Lost(); }
  QString InfoText() const;
  QString RoundStatusText() const;
  int Status() const;
  QString UserName() const;
  QString OpponentName() const;
  QList<int> Values() const;
  QList<bool> IsSelected() const;
  QStringList Parameters() const;
  QList<int> ScoresOf(const std::optional<Card>& card) const;
  QList<int> UserScores() const { return Now() ? ScoresOf(Now()->Chosen()) : QList<int>(); }
  QList<int> OpponentScores() const { return Now() ? ScoresOf(Now()->Answered()) : QList<int>(); }
  double TurnLeft() const { return Now() ? Now()->TurnLeft() : 0; }
  static double TurnTime() { return Battle::kTurn; }

  void Deal();
  void Refresh();
  void Tick();
  void Teach();
  PackwarUserCardCell* PlaceOf(const QString& card_id) const;

  PackwarGameController* game_ = nullptr;
  QString laid_, answered_;  // the cards on the table
  bool isTeaching_ = false, isTicking_ = false;
};
