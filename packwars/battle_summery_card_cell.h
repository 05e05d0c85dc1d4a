#pragma once
#include "api/models/battle.h"
#include "packwars/packwar_user_card_cell.h"

// A round in the battle summary: the winning card and the one it beat, or just one of the cards if the round
// was a tie. Tapping it shows the stats that were compared.
class BattleSummeryCardCell : public Tappable {
  Q_OBJECT
  QML_ELEMENT
  PART(PackwarUserCardCell, cards)
  Q_PROPERTY(bool isDrawn READ IsDrawn NOTIFY changed)
  Q_PROPERTY(bool isFlipped MEMBER isFlipped_ NOTIFY changed)
  Q_PROPERTY(QStringList parameters READ Parameters NOTIFY changed)
  // the values of the two compared stats, followed by their sum
  Q_PROPERTY(QList<int> playerValues READ PlayerValues NOTIFY changed)
  Q_PROPERTY(QList<int> opponentValues READ OpponentValues NOTIFY changed)

 public:
  using Tappable::Tappable;
  void Load(const TurnDetails& round, bool isMine);
  Q_INVOKABLE void OnTapAction();

 private:
  bool IsDrawn() const { return cardDetails_.gameStatus == EBattleStatus::Draw; }
  QStringList Parameters() const;
  QList<int> PlayerValues() const;
  QList<int> OpponentValues() const;

  TurnDetails cardDetails_;
  bool isFlipped_ = false;
};
