#pragma once
#include "collection/bookmark_view.h"
#include "trading/selected_cards.h"

// One side of an offer: the cards to choose from, and what is chosen. Whoever shows it says first where its
// cards come from; it begins by itself once it is seen:
//
//   giveSide->Begin({.from = CardSource::Own});
//   connect(giveSide->selected, &SelectedCards::changed, …);
struct CardSource {
  enum From {
    Own,
    Partner,
    Needed
  };  // the designs that the user lacks, in the sub-collections he filters by
  From from = Own;
  QString friend_id;  // the partner
  QString trade_id;   // the trade at hand: what it holds can be chosen again
  EPickFor moduleType = EPickFor::Trade;
  bool isOpen = false;  // the trade: anybody may bid on it
};

class CardsTableView : public BookmarkView, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, slotRow)  // the places that the chosen cards have, in order
  Q_PROPERTY(SelectedCards* selected MEMBER selected CONSTANT)
  Q_PROPERTY(bool isNeeded READ IsNeeded NOTIFY changed)  // any card of the league that the user lacks
  Q_PROPERTY(QString emptyText READ EmptyText NOTIFY changed)
  Q_PROPERTY(bool lacksFilter READ LacksFilter NOTIFY changed)

 public:
  explicit CardsTableView(QQuickItem* parent = nullptr);
  SelectedCards* const selected;

  void Begin(const CardSource& source) {
    source_ = source;
    emit changed();
  }
  const CardSource& Source() const { return source_; }
  bool IsNeeded() const { return source_.from == CardSource::Needed; }

  bool CanSelectCell(TableViewCell* cell) override;
  void OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) override;
  Q_INVOKABLE void TakeOut(int place);  // the slots' taps

  CommonFilterAndSort* FilterPanel() const { return handler; }
  Q_INVOKABLE void ShowFilter() { handler->ShowFilter(); }

 signals:
  void changed();

 protected:
  void OnFirstActive() override;
  void OnActivated() override;
  void OnDeactivated() override;
  void GetAlbums(Callback<const std::vector<Album>*> callback) override;
  void Fetch(const CardList::Page& page) override;
  void Ask(FilterBody body, const CardList::Page& page) override;
  void OnApplyFilter(const FilterBody& body) override;

 private:
  void FetchNeeded(const CardList::Page& page);
  // There are thousands of needed cards, so the player says first which sub-collections he looks at.
  bool LacksFilter() const;
  QString EmptyText() const;
  CardUse Use();
  QQuickItem* SlotAt(int place) const;

  CardSource source_;
  bool wasHidden_ = false;
};
