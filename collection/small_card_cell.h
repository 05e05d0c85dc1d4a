#pragma once
#include "api/models/card.h"
#include "collection/card_use.h"
#include "shell/ui/card_face.h"

// The one card of every grid: TableView { cell: "Prefabs/Album/SmallCardCell" }
class SmallCardCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)
  Q_PROPERTY(bool isTile READ IsTile NOTIFY filled)                    // sells packs; no card is seen
  Q_PROPERTY(bool isInCardHunter MEMBER isInCardHunter NOTIFY filled)  // there a card stands in its cover
  Q_PROPERTY(bool isInsert READ IsInsert NOTIFY filled)
  Q_PROPERTY(bool isInTrade READ IsInTrade NOTIFY filled)
  Q_PROPERTY(bool isPicked READ IsPicked NOTIFY filled)
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY filled)  // what a team's cards are chosen by; else 0
  Q_PROPERTY(QString serial READ Serial NOTIFY filled)
  Q_PROPERTY(QString pickSound READ PickSound NOTIFY filled)

 public:
  using TableViewCell::TableViewCell;
  // A card with isDummy set is the tile. In a list that picks, what is locked is what it has picked.
  void LoadNew(const Card& card, int index, const CardUse& use = {});
  void ShowFlipAnimation();  // flips the card if it can be flipped

  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void OnTradeButtonAction();  // picks it, whatever for
  Q_INVOKABLE void ShowStorePopUp();

  Card Item;

 signals:
  void filled();

 protected:
  bool IsTile() const { return Item.isDummy; }
  bool IsInTrade() const { return use.isInTrade; }
  bool IsPicked() const;
  int Multiplier() const { return use.moduleType == EPickFor::Contest && !IsTile() ? Item.multiplier : 0; }
  QString Serial() const;
  // An auction's grid has a sound of its own; copies are picked with the same sound everywhere.
  QString PickSound() const {
    return use.moduleType == EPickFor::Auction && Item.card_id.isEmpty() ? "button_tap" : "trade_card_select";
  }

  // Designs that the user lacks only show their front. Single copies always have both sides.
  bool CanFlip() const { return Item.haveIt || !Item.card_id.isEmpty(); }
  bool IsInsert() const { return Item.card_type != u"base"; }

  int index = 0;
  bool isInCardHunter = false;
  CardUse use;
};
