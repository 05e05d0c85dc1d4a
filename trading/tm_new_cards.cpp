#include "trading/tm_new_cards.h"

void TMNewCards::Open(const std::vector<Card>& received) {
  if (auto* view = PopUpView::Open<TMNewCards>("Prefabs/TradeMatch/YoursCards"))
    view->content->SetReceived(received);
}
