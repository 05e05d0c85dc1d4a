#pragma once
#include "collection/card_list.h"
#include "collection/common_filter_and_sort.h"
#include "contests/line_up.h"

// The user's cards that fit a place of the team. A tap puts one there, or takes it out again.
class ContestCardsTableView : public Node, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardList, list)
  Q_PROPERTY(CommonFilterAndSort* filterHandler MEMBER filterHandler NOTIFY changed)

 public:
  // The filter panel fills the screen that it is on.
  void Initialize(const ContestData& contest, LineUp* lineUp, QQuickItem* screen);
  void GetUserCards(int place);
  int Place() const { return place_; }  // whose cards are seen

  bool CanSelectCell(TableViewCell* cell) override;
  void OnSelectCell(TableViewCell* cell, const Card& card, bool isCellSelected) override;
  void OnBuyPack() override;

 signals:
  void changed();
  void chosen(const Card& card, SmallCardCell* cell);
  void tappedAgain(const Card& card);  // one that is in the team

 private:
  void Fetch(const CardList::Page& page);
  void Follow();

  ContestData contest_;
  LineUp* lineUp_ = nullptr;
  CommonFilterAndSort* filterHandler = nullptr;
  FilterBodyAttributes filter_;
  int place_ = 0;
  int askedWith_ = 0;  // so much was left of the budget, and what costs more isn't here
  int dearest_ = 0;    // of all cards that were seen
  Frames::Id reload_ = 0;
};
