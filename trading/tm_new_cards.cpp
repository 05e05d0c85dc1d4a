#include "trading/tm_new_cards.h"

void TMNewCards::Open(std::vector<Card> received) {
  for (Card& card : received) ++card.card_count;
  if (auto* view = PopUpView::Open<TMNewCards>("Prefabs/TradeMatch/YoursCards"))
    view->content->SetReceived(received);
}
