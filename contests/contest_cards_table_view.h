#pragma once
#include "collection/card_list.h"
#include "collection/common_filter_and_sort.h"
#include "contests/line_up.h"

// The lower half of the team builder: the user's cards that fit the selected position. Tapping a card adds it
// to the team or removes it.
class ContestCardsTableView : public Node, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardList, list)
  Q_PROPERTY(CommonFilterAndSort* filterHandler MEMBER filterHandler NOTIFY changed)

 public:
  // `screen` becomes the parent of the filter panel, so that the panel can cover the whole screen.
  void Initialize(const ContestData& contest, LineUp* lineUp, QQuickItem* screen);
  void GetUserCards(int place);
  int Place() const { return place_; }  // the position whose cards are shown, as an index into teamPlaces

  bool CanSelectCell(TableViewCell* cell) override;
  void OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) override;
  void OnBuyPack() override;

 signals:
  void chosen(const Card& card, SmallCardCell* cell);
  void tappedAgain(const Card& card);  // emitted when the user taps a card that is already in the team

 private:
  void Fetch(const CardList::Page& page);
  void OnLineUpChanged();

  ContestData contest_;
  LineUp* lineUp_ = nullptr;
  CommonFilterAndSort* filterHandler = nullptr;
  FilterBodyAttributes filter_;
  int place_ = 0;
  // the remaining budget when the list was loaded; more expensive cards aren't in the list
  int requestedBudget_ = 0;
  int highestMultiplier_ = 0;  // highest multiplier of all cards seen so far, in the list and in the team
  Frames::Id reload_ = 0;
};
