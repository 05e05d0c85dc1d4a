#include "collection/selected_cards.h"

#include "collection/sync_card_marks.h"

namespace {

QString CopyOf(const Card& card) { return card.card_id.isEmpty() ? card.card_ids.value(0) : card.card_id; }

}  // namespace

void SelectedCards::SetCards(int limit, const std::vector<Card>& cards, const QString& restrictedDesign) {
  slots_.assign(limit, {});
  bool hasRestricted = restrictedDesign.isEmpty();
  for (const Card& card : cards) {
    const int slot = Add(card);
    if (slot < 0 || hasRestricted || card.card_meta_id != restrictedDesign) continue;
    slots_[slot].isRestricted = hasRestricted = true;
  }
  emit changed();
}

std::vector<Card> SelectedCards::Cards() const {
  std::vector<Card> cards;
  for (const CardSlot& slot : slots_)
    if (slot.card) cards.push_back(*slot.card);
  return cards;
}

int SelectedCards::SlotFor(const Card& card) const {
  auto target = std::ranges::find_if(slots_, [&](const CardSlot& slot) {
    return !CopyOf(card).isEmpty() && slot.card && slot.card->card_id.isEmpty() &&
           slot.card->card_meta_id == card.card_meta_id;
  });
  if (target == slots_.end())
    target = std::ranges::find_if(slots_, [](const CardSlot& slot) { return !slot.card; });
  return target == slots_.end() ? -1 : int(target - slots_.begin());
}

int SelectedCards::Add(const Card& card) {
  const int target = SlotFor(card);
  if (target < 0) return -1;
  Card copy = card;
  // The slot holds a single copy that isn't locked, so remove the data about other copies and locks.
  copy.card_id = CopyOf(card);
  copy.card_ids = copy.card_id.isEmpty() ? QStringList() : QStringList(copy.card_id);
  copy.card_count = 1;
  copy.locked_card_ids.clear();
  copy.lock_status = false;
  copy.locked_under.clear();
  slots_[target].card = std::move(copy);
  emit changed();
  return target;
}

int SelectedCards::FindSlot(const Card& card) const {
  const QString copy = CopyOf(card);
  const auto found = std::ranges::find_if(slots_, [&](const CardSlot& slot) {
    if (!slot.card || slot.card->card_meta_id != card.card_meta_id) return false;
    return copy.isEmpty() || slot.card->card_id.isEmpty() || slot.card->card_id == copy;
  });
  return found == slots_.end() ? -1 : int(found - slots_.begin());
}

void SelectedCards::Remove(int slot) {
  if (!slots_[slot].isRestricted) {
    slots_[slot] = {};
    return emit changed();
  }
  Card& card = *slots_[slot].card;
  const auto other = std::ranges::find_if(slots_, [&](const CardSlot& other) {
    return !other.isRestricted && other.card && other.card->card_meta_id == card.card_meta_id;
  });
  if (other != slots_.end()) {
    card = *std::exchange(other->card, std::nullopt);
  } else {
    card._id = card.card_meta_id;
    card.card_id.clear();
    card.card_ids.clear();
    card.card_serial_number = 0;
  }
  emit changed();
}

Card SelectedCards::WithSelectionLocks(Card card, const CardContext& context) const {
  card.locked_card_ids.clear();
  card.lock_status = false;
  card.locked_under.clear();
  std::vector<Card> marked{std::move(card)};
  for (const CardSlot& slot : slots_)
    if (slot.card && slot.card->card_meta_id == marked[0].card_meta_id)
      SyncPick(marked, *slot.card, true, context);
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
