#include "account/showcase_table_view.h"

void ShowcaseTableView::OnCreated() {
  UserCards.Show(table, [](ProfileCardCell* cell, Card& card, int) { cell->Load(card); });
}

void ShowcaseTableView::SetData(const std::vector<Card>& cards) {
  UserCards.items = cards;
  for (Card& card : UserCards.items) card.card_ids = card.show_case_card_ids;
  table->Reload();
  noCards->setVisible(cards.empty());
}
