#include "collection/sync_card_marks.h"

#include "api/models/card.h"

// Finds the list entry for this copy. An entry without a `card_id` represents all copies of its design.
static auto Find(std::vector<Card>& cards, const Card& copy) {
  return std::ranges::find_if(cards, [&](const Card& card) {
    return card.card_id.isEmpty() || copy.card_id.isEmpty() ? card.card_meta_id == copy.card_meta_id
                                                            : card.card_id == copy.card_id;
  });
}

bool SyncCardMarks(std::vector<Card>& cards, ECardMark mark, bool isAdded, const Card& copy,
                   ECopies shownCopies) {
  static const struct {
    bool Card::*flag;
    QStringList Card::*copies;
    ECopies markedList;
  } marks[] = {{&Card::wishIt, nullptr, ECopies::Wished},
               {&Card::keep_safe, &Card::keep_safe_card_ids, ECopies::Vault},
               {&Card::show_case, &Card::show_case_card_ids, ECopies::Showcase}};
  const auto [flag, copies, markedList] = marks[int(mark)];
  const bool hasOnlyMarked = markedList == shownCopies;

  auto found = Find(cards, copy);
  const bool isNew = found == cards.end();
  if (isNew) {
    if (!isAdded || !hasOnlyMarked) return false;
    found = cards.insert(found, copy);
  }
  Card& card = *found;
  card.*flag = isAdded;
  if (copies) {
    QStringList& ids = card.*copies;
    if (isNew) ids.clear();
    ids.removeAll(copy.card_id);
    if (isAdded) ids << copy.card_id;
    card.*flag = !ids.isEmpty();
    if (hasOnlyMarked) {
      // In the vault and the showcase, one entry represents all copies of a card, so it doesn't have the ID
      // of a single copy.
      card.card_id.clear();
      card.card_ids = ids;
      card.card_count = int(ids.size());
    }
  }
  if (hasOnlyMarked && !(card.*flag)) cards.erase(found);
  return true;
}

void SyncPick(std::vector<Card>& cards, const Card& picked, bool isAdded, const CardContext& context) {
  static const char* const names[] = {"trade", "auction", "contest"};
  const auto found = Find(cards, picked);
  if (found == cards.end()) return;
  auto& locks = found->locked_card_ids;
  const QString id = picked.card_id.isEmpty() ? picked.card_ids.value(0) : picked.card_id;
  std::erase_if(locks, [&](const LockCardId& lock) { return lock.card_id == id; });
  if (isAdded) locks.push_back({id, names[int(context.moduleType)], context.trade_id});
  found->lock_status = !locks.empty();
  found->locked_under = locks.empty() ? QString() : locks.back().source_type;
}
