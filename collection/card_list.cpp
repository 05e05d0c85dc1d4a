#include "collection/card_list.h"

#include "collection/distinct.h"
#include "collection/sync_card_marks.h"

void CardList::OnCreated() {
  cards.keep = [this](const Card& card) { return !IsAmong(cards.items, card, DistinctCardComparer); };
  cards.key = [](const Card& card) { return card.card_meta_id; };
  cards.Show(tableView, [this](SmallCardCell* cell, Card& card, int index) {
    cell->LoadNew(markCard ? markCard(card) : card, index, context);
  });
  connect(searchInputField, &InputField::textChanged, this, &CardList::OnSearchEnter);
}

void CardList::SetFetch(std::function<void(const Page&)> fetch, ECopies shownCopies) {
  cards.fetch = std::move(fetch);
  context.showOnlyVaultOrShowcase = shownCopies;
  SyncCardMarks(this, cards, shownCopies);
}

void CardList::EnableSelection(const CardContext& selectionContext, std::function<Card(const Card&)> mark) {
  context = selectionContext;
  markCard = std::move(mark);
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
