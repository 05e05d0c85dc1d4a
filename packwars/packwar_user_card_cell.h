#pragma once
#include "engine/button.h"
#include "shell/ui/card_face.h"

// One of the five places for cards that each side has. It first contains a card of the hand, and later the
// result of the round in which that card was played.
class PackwarUserCardCell : public Tappable {
  Q_OBJECT
  QML_NAMED_ELEMENT(PackwarUserCardCellBase)
  PART(CardFace, card)
  PART(CardFace, prey)  // the opponent's card, if this one has beaten it
  Q_PROPERTY(Fate fate READ GetFate NOTIFY fateChanged)
 public:
  enum Fate {
    InHand,
    Played,  // the card is on the table
    Won,
    Lost,
    Drawn
  };
  Q_ENUM(Fate)
  using Tappable::Tappable;

  void Load(const Card& card) {
    id_ = card.card_id;
    this->card->Show(card, false);
    SetFate(InHand);
  }
  const QString& CardId() const { return id_; }
  Fate GetFate() const { return fate_; }
  void SetFate(Fate fate) {
    if (fate == fate_) return;
    fate_ = fate;
    emit fateChanged();
  }

 signals:
  void fateChanged();

 private:
  QString id_;
  Fate fate_ = InHand;
};
