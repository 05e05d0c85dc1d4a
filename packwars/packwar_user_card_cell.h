#pragma once
#include "api/models/card.h"
#include "engine/button.h"
#include "shell/ui/card_face.h"

// One of the five card slots on each side. It first shows an unplayed card, and later the result of the round
// in which that card was played.
class PackwarUserCardCell : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(PackwarUserCardCellBase)
  PART(CardFace, card)
  PART(CardFace, beatenCard)  // the other side's card in the same round; visible only if `card` won
  Q_PROPERTY(PackwarUserCardCell::CardState cardState READ GetCardState NOTIFY changed)
 public:
  enum CardState {
    InHand,
    Played,  // the card is on the table
    Won,
    Lost,
    Drawn
  };
  Q_ENUM(CardState)
  using Tappable::Tappable;

  void Load(const Card& card) {
    id_ = card.card_id;
    this->card->Show(card, false);
    SetCardState(InHand);
  }
  const QString& CardId() const { return id_; }
  CardState GetCardState() const { return cardState_; }
  void SetCardState(CardState cardState) {
    if (cardState == cardState_) return;
    cardState_ = cardState;
    emit changed();
  }

 private:
  QString id_;
  CardState cardState_ = InHand;
};
