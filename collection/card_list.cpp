#include "collection/card_list.h"

#include "collection/distinct.h"
#include "collection/sync_card_marks.h"

void CardList::OnCreated() {
  cards.keep = [this](const Card& card) { return !IsAmong(cards.items, card, DistinctCardComparer); };
  cards.key = [](const Card& card) { return card.card_meta_id; };
  cards.Show(
      tableView,
      [this](SmallCardCell* cell, Card& card, int index) {
        cell->LoadNew(marked ? marked(card) : card, index, use);
      },
      noDataObject);
  connect(searchInputField, &InputField::textChanged, this, &CardList::OnSearchEnter);
}

void CardList::SetFetch(std::function<void(const Page&)> fetch, ECopies holds) {
  cards.fetch = std::move(fetch);
  use.showOnlyVaultOrShowcase = holds;
  SyncCardMarks(this, cards, holds);
}

void CardList::EnableSelection(const CardContext& what, std::function<Card(const Card&)> mark) {
  use = what;
  marked = std::move(mark);
}

SmallCardCell* CardList::CellOf(const Card& card) const {
  const auto found = std::ranges::find(cards.items, card.card_meta_id, DistinctCardComparer);
  return found == cards.items.end()
             ? nullptr
             : qobject_cast<SmallCardCell*>(tableView->CellAt(int(found - cards.items.begin())));
}

void CardList::ResetSearch() {
  searchInputField->SetText("");
  cards.Restart();
}

void CardList::OnSearchEnter() {
  if (searchInputField->Text() == keyword) return;
  keyword = searchInputField->Text();
  cards.Search();
}
