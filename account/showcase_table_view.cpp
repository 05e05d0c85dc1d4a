#include "account/showcase_table_view.h"

void ShowcaseTableView::OnCreated() {
  const auto show = [](ProfileCardCell* cell, Card& card, int) {
    card.card_ids = card.show_case_card_ids;  // only the copies on show
    cell->Load(card);
  };
  UserCards.Show(table, show, noCards);
}

void ShowcaseTableView::Load(std::function<void(const Page&)> fetch) {
  UserCards.fetch = std::move(fetch);
  UserCards.Restart();
}
