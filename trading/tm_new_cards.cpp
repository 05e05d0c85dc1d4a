#include "trading/tm_new_cards.h"

#include "collection/small_card_cell.h"

void TMNewCards::Open(const std::vector<Card>& received) {
  auto* view = PopUpView::Open<TMNewCards>("Prefabs/TradeMatch/YoursCards");
  if (!view) return;
  for (Card card : received) {
    card.card_status = 0;  // nobody needs it any more
    card.haveIt = true;
    view->cards.items.push_back(card);
  }
  emit view->filled();
  view->cards.Show(view->content, [](SmallCardCell* cell, const Card& card, int index) {
    cell->LoadNew(card, index, {.bottomPanelHide = true});
  });
  view->cards.Refresh();
}
