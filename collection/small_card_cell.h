#pragma once
#include "api/models/card.h"
#include "collection/card_context.h"
#include "shell/ui/card_face.h"

// Shows a card in a grid. All card grids use this cell:
//
//   TableView { cell: "Prefabs/Album/SmallCardCell" }
class SmallCardCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)
  Q_PROPERTY(bool isTile READ IsTile NOTIFY changed)  // shows a BUY PACK tile instead of a card
  // whether the cell is on the card hunt screen, where each card is shown in a cover
  Q_PROPERTY(bool isInCardHunter MEMBER isInCardHunter NOTIFY changed)
  Q_PROPERTY(bool isInsert READ IsInsert NOTIFY changed)
  Q_PROPERTY(bool isInTrade READ IsInTrade NOTIFY changed)
  Q_PROPERTY(bool isPicked READ IsPicked NOTIFY changed)
  // score multiplier in the contest team builder; 0 elsewhere
  Q_PROPERTY(int multiplier READ Multiplier NOTIFY changed)
  Q_PROPERTY(QString serial READ Serial NOTIFY changed)
  Q_PROPERTY(QString pickSound READ PickSound NOTIFY changed)

 public:
  using TableViewCell::TableViewCell;
  // Shows a BUY PACK tile if `card.isDummy` is set. In lists for selecting cards, locked cards appear
  // selected.
  void LoadNew(const Card& card, int index, const CardContext& context = {});
  void ShowFlipAnimation();  // does nothing if the card can't be flipped

  Q_INVOKABLE void TapAction();
  // selects or deselects the card for a trade, an auction or a contest
  Q_INVOKABLE void OnTradeButtonAction();
  Q_INVOKABLE void ShowStorePopUp();

  Card Item;

 protected:
  bool IsTile() const { return Item.isDummy; }
  bool IsInTrade() const { return context.isInTrade; }
  bool IsPicked() const;
  int Multiplier() const {
    return context.moduleType == EPickFor::Contest && !IsTile() ? Item.multiplier : 0;
  }
  QString Serial() const;
  // Returns the sound for selecting this card. In auctions, a cell that shows a card design instead of one
  // specific copy uses the normal button sound.
  QString PickSound() const {
    return context.moduleType == EPickFor::Auction && Item.card_id.isEmpty() ? "button_tap"
                                                                             : "trade_card_select";
  }

  // A card can be flipped if the user owns it, or if the cell shows a specific copy instead of a card design.
  bool CanFlip() const { return Item.haveIt || !Item.card_id.isEmpty(); }
  bool IsInsert() const { return Item.card_type != u"base"; }

  int index = 0;
  bool isInCardHunter = false;
  CardContext context;
};
