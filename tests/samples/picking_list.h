#pragma once
#include "api/api_handler.h"
#include "api/models/filter_body.h"
#include "collection/small_card_cell.h"
#include "collection/sync_card_marks.h"
#include "shell/navigation/pop_up_view.h"

// A list in which the user can select up to three cards, for example for a trade, an auction or a contest.
class PickingList : public PopUpView, public ISelectCell {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, table)

 public:
  static PickingList* Open(EPickFor what) {
    auto* list = PopUpView::Open<PickingList>("Samples/PickingList");
    list->context = {.isInTrade = true, .bottomPanelHide = true, .moduleType = what, .iSelectCell = list};
    list->cards.Restart();
    return list;
  }

  bool CanSelectCell(TableViewCell*) override { return picked.size() < 3; }
  void OnSelectCell(TableViewCell*, const Card& card, bool isCellSelected) override {
    const QString id = CardsListExtensions::GetCardIds({card}).value(0);
    if (isCellSelected)
      picked.removeAll(id);
    else
      picked.append(id);
    SyncPick(cards.items, card, !isCellSelected, context);
    cards.Refresh();
  }

  QStringList picked;
  GridAdapter<Card, SmallCardCell> cards;

 protected:
  void OnCreated() override {
    cards.fetch = [this](const auto& page) {
      FilterBody body;
      body.attributes.sortBy = 4;  // sorts by number of duplicates
      APIHandler::GetInstance()->GetAllUserCardMetas(
          body, page.number,
          {this, [page](bool success, const QString&, const std::vector<Card>& cards, bool isMore) {
             page.Answer(success, cards, isMore);
           }});
    };
    cards.Show(table, [this](SmallCardCell* cell, Card& card, int index) {
      card.haveIt = true;
      cell->LoadNew(card, index, context);
    });
    SyncCardMarks(this, cards);
  }

 private:
  CardContext context;
};
