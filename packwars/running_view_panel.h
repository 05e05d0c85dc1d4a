#pragma once
#include "engine/audio.h"
#include "packwars/packwar_game_controller.h"
#include "packwars/packwar_user_card_cell.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/pointing_hand.h"
#include "shell/ui/user_picture.h"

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
  Q_PROPERTY(bool isDecider READ IsDecider NOTIFY changed)   // the last round, and nobody is ahead
  Q_PROPERTY(QString infoText READ InfoText NOTIFY changed)  // whose turn it is
  Q_PROPERTY(QString roundStatusText READ RoundStatusText NOTIFY changed)
  Q_PROPERTY(int status READ Status NOTIFY changed)  // 1: he has won the round; -1: lost it
  Q_PROPERTY(QString userName READ UserName NOTIFY changed)
  Q_PROPERTY(QString opponentName READ OpponentName NOTIFY changed)
  Q_PROPERTY(QList<int> values READ Values NOTIFY changed)      // of his card, by parameter
  Q_PROPERTY(QList<int> selected READ Selected NOTIFY changed)  // the parameters of the round
  Q_PROPERTY(QStringList scores READ Scores NOTIFY changed)     // both cards' values, with their names
  Q_PROPERTY(int total READ Total NOTIFY changed)
  Q_PROPERTY(int opponentTotal READ OpponentTotal NOTIFY changed)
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
  // Each played round is marked in both rows; the one that is just being shown only when its cards have left.
  Q_INVOKABLE void UpdateCardValue(bool withLast);

 signals:
  void changed();
  void ticked();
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
  bool IsDecider() const;
  QString InfoText() const;
  QString RoundStatusText() const;
  int Status() const;
  QString UserName() const;
  QString OpponentName() const;
  QList<int> Values() const;
  QList<int> Selected() const;
  QStringList Scores() const;
  int SumOf(const std::optional<Card>& card) const;
  int Total() const { return Now() ? SumOf(Now()->Chosen()) : 0; }
  int OpponentTotal() const { return Now() ? SumOf(Now()->Answered()) : 0; }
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
