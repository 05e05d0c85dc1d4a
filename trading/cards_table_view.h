#pragma once
#include "collection/card_grid.h"
#include "collection/selected_cards.h"

// What one side of an offer is chosen from.
struct SideSource {
  // Needed are the designs that the user lacks, in the sub-collections he filters by.
  enum From { Own, Partner, Needed };
  From from = Own;
  QString friend_id;  // the partner
  QString trade_id;   // the trade at hand: what it holds can be chosen again
  EPickFor moduleType = EPickFor::Trade;
  bool isOpen = false;  // the trade: anybody may bid on it
};

// One side of an offer: the cards to choose from, and what is chosen. Whoever shows it says first where its
// cards come from:
//
//   giveSide->Begin({.from = SideSource::Own});
//   connect(giveSide->selected, &SelectedCards::changed, …);
class CardsTableView : public Node, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardGrid, grid)
  PART(QQuickItem, slotRow)  // the places that the chosen cards have, in order
  Q_PROPERTY(SelectedCards* selected MEMBER selected CONSTANT)
  Q_PROPERTY(QString emptyText READ EmptyText NOTIFY changed)
  Q_PROPERTY(bool lacksFilter READ LacksFilter NOTIFY changed)

 public:
  explicit CardsTableView(QQuickItem* parent = nullptr);
  SelectedCards* const selected;

  void Begin(const SideSource& source);
  const SideSource& Source() const { return source_; }

  bool CanSelectCell(TableViewCell* cell) override;
  void OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) override;
  Q_INVOKABLE void TakeOut(int place);  // the slots' taps

 signals:
  void changed();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  void GetFree(const FilterBody& filter, const CardList::Page& page);
  void GetNeeded(const FilterBodyAttributes& filter, const CardList::Page& page);
  // There are thousands of needed cards, so the player says first which sub-collections he looks at.
  bool LacksFilter() const;
  QString EmptyText() const;
  CardUse Use();
  QQuickItem* SlotAt(int place) const;

  SideSource source_;
  bool wasHidden_ = false;
};
