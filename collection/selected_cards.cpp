#include "collection/selected_cards.h"

#include "collection/sync_card_marks.h"

namespace {

QString CopyOf(const Card& card) { return card.card_id.isEmpty() ? card.card_ids.value(0) : card.card_id; }

}  // namespace

void SelectedCards::SetCards(int limit, const std::vector<Card>& cards, const QString& restrictedDesign) {
  places_.assign(limit, {});
  bool isRestrictedIn = restrictedDesign.isEmpty();
  for (const Card& card : cards) {
    const int place = Add(card);
    if (place < 0 || isRestrictedIn || card.card_meta_id != restrictedDesign) continue;
    places_[place].isRestricted = isRestrictedIn = true;
  }
  emit changed();
}

std::vector<Card> SelectedCards::Cards() const {
  std::vector<Card> cards;
  for (const CardSlot& place : places_)
    if (place.card) cards.push_back(*place.card);
  return cards;
}

int SelectedCards::Add(const Card& card) {
  const QString id = CopyOf(card);
  auto target = std::ranges::find_if(places_, [&](const CardSlot& place) {
    return !id.isEmpty() && place.card && place.card->card_id.isEmpty() &&
           place.card->card_meta_id == card.card_meta_id;
  });
  if (target == places_.end())
    target = std::ranges::find_if(places_, [](const CardSlot& place) { return !place.card; });
  if (target == places_.end()) return -1;
  Card copy = card;
  // The entry is a single unlocked copy, with its ID in both fields.
  copy.card_id = id;
  copy.card_ids = copy.card_id.isEmpty() ? QStringList() : QStringList(copy.card_id);
  copy.card_count = 1;
  copy.locked_card_ids.clear();
  copy.lock_status = false;
  copy.locked_under.clear();
  target->card = std::move(copy);
  emit changed();
  return int(target - places_.begin());
}

int SelectedCards::FindSlot(const Card& card) const {
  const QString copy = CopyOf(card);
  const auto found = std::ranges::find_if(places_, [&](const CardSlot& place) {
    if (!place.card || place.card->card_meta_id != card.card_meta_id) return false;
    return copy.isEmpty() || place.card->card_id.isEmpty() || place.card->card_id == copy;
  });
  return found == places_.end() ? -1 : int(found - places_.begin());
}

void SelectedCards::Remove(int place) {
  places_[place] = {};
  emit changed();
}

Card SelectedCards::WithSelectionLocks(Card card, const CardContext& use) const {
  card.locked_card_ids.clear();
  card.lock_status = false;
  card.locked_under.clear();
  std::vector<Card> marked{std::move(card)};
  for (const CardSlot& place : places_)
    if (place.card && place.card->card_meta_id == marked[0].card_meta_id)
      SyncPick(marked, *place.card, true, use);
  return marked[0];
}

std::optional<Card> WithOfferableCopies(Card card, const QString& trade_id) {
  for (const LockCardId& lock : card.locked_card_ids)
    if (trade_id.isEmpty() || lock.source_id != trade_id) card.card_ids.removeAll(lock.card_id);
  card.locked_card_ids.clear();
  if (card.card_ids.isEmpty() || card.keep_safe) return std::nullopt;
  card.card_count = int(card.card_ids.size());
  return card;
}
