#include "collection/inventory_new_cards.h"

#include "engine/tween.h"
#include "shell/play_sound_manager.h"

void InventoryNewCards::Open(const std::vector<Card>& cards) {
  auto* view = PopUpView::Open<InventoryNewCards>("Prefabs/Album/InventoryNewCards");
  if (!view) return;
  view->cards = cards;
  view->items.Show(view->tableView, [](SmallCardCell* cell, Card& card, int i) { cell->LoadNew(card, i); });
  view->dealing = Frames::Every(view, 0.5, [view] { view->DealNext(); });
}

void InventoryNewCards::DealNext() {
  const size_t next = items.items.size();
  if (next == cards.size()) return Frames::Stop(dealing);
  items.items.push_back(cards[next]);
  items.Refresh();
  const bool isBase = cards[next].CardType() == ECardType::Base;
  PlaySoundManager::PlaySound(isBase ? ESoundEffect::packOpening_Regular_Card_Reveal
                                     : ESoundEffect::packOpening_Limited_Card_Reveal);
  if (TableViewCell* cell = tableView->CellAt(int(next))) Tween::PunchScale(cell, 0.15, 0.4);
}
