#pragma once
#include "collection/card_grid.h"
#include "collection/selected_cards.h"

// Specifies which cards can be selected for one side of an offer.
struct SideSource {
  // Own: the user's cards. Partner: the other user's cards. Needed: card designs that the user doesn't own,
  // from the sub-collections selected in the filter.
  enum From { Own, Partner, Needed };
  From from = Own;
  QString friend_id;  // ID of the user who owns the cards; set only if `from` is Partner
  // the trade being revised, countered or bid on, if any; cards locked by this trade can still be selected
  QString trade_id;
  EPickFor moduleType = EPickFor::Trade;
  // true for an open trade, which anyone can bid on, and for a bid on an open trade
  bool isOpen = false;
};

// One side of an offer: a grid of cards, and slots for the selected ones. Call SetSource() first to specify
// which cards to show:
//
//   giveSide->SetSource({.from = SideSource::Own});
//   connect(giveSide->selected, &SelectedCards::changed, …);
class CardsTableView : public Node, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardGrid, grid)
  PART(QQuickItem, slotRow)  // contains a TradeMatchCardCell for each slot
  Q_PROPERTY(SelectedCards* selected MEMBER selected CONSTANT)
  Q_PROPERTY(QString emptyText READ EmptyText NOTIFY changed)
  Q_PROPERTY(bool needsFilter READ NeedsFilter NOTIFY changed)

 public:
  explicit CardsTableView(QQuickItem* parent = nullptr);
  SelectedCards* const selected;

  void SetSource(const SideSource& source);
  const SideSource& Source() const { return source_; }

  bool CanSelectCell(TableViewCell* cell) override;
  void OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) override;
  Q_INVOKABLE void Deselect(int slotIndex);

 protected:
  void OnCreated() override;
  void OnFirstActive() override;
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  void FetchOfferableCards(const FilterBody& filter, const CardList::Page& page);
  void FetchNeededCards(const FilterBodyAttributes& filter, const CardList::Page& page);
  // Returns true if the user must select a collection and a sub-collection before the grid lists the cards
  // that they need. Without a filter, there could be thousands.
  bool NeedsFilter() const;
  QString EmptyText() const;
  CardContext SelectionContext();
  QQuickItem* SlotAt(int slotIndex) const;

  SideSource source_;
  bool wasHidden_ = false;
  QString lastKeyword_;  // search text of the latest request for needed cards
};
