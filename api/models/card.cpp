#include "api/models/card.h"

#include <QHash>

QString BasicPosition(const QString& position) {
  static const QHash<QString, QString> positions = {
      {"PG", "PG"}, {"SG", "SG"},  {"G", "G"},    {"SF", "SF"},  {"PF", "PF"},
      {"C", "C"},   {"G-F", "SF"}, {"F-G", "SF"}, {"F-C", "PF"}, {"C-F", "PF"},
  };
  return positions.value(position, "F");
}

QString FullPlayerName(const QString& first, const QString& last, const QString& cardName) {
  return first.isEmpty() || last.isEmpty() ? cardName : first + " " + last;
}

ECardType Card::CardType() const {
  const bool isUnlimited = card_limit == "99999";
  if (card_type == "base") return isUnlimited ? ECardType::Base : ECardType::BaseLimited;
  return isUnlimited ? ECardType::UnLimitedInsert : ECardType::LimitedInsert;
}

QString Card::LockedUnder() const {
  if (!locked_card_ids.empty()) return locked_card_ids.front().source_type;
  return locked_under == "none" ? QString() : locked_under;
}

int Card::CardCount() const { return card_count > 1 ? card_count : std::max(1, int(card_ids.size())); }

QString Card::Card_Full_Name() const {
  return FullPlayerName(player_first_name, player_last_name, card_name);
}

QStringList CardsListExtensions::GetCardIds(const std::vector<Card>& cards) {
  QStringList ids;
  const auto addCopy = [&](const QString& id) {
    if (!ids.contains(id)) ids << id;
  };
  for (const Card& card : cards) {
    for (const LockCardId& lock : card.locked_card_ids) addCopy(lock.card_id);
    if (!card.locked_card_ids.empty()) continue;
    if (!card.card_ids.isEmpty())
      addCopy(card.card_ids.first());
    else if (!card.card_id.isEmpty())
      addCopy(card.card_id);
    else
      ids << card.card_meta_id;
  }
  return ids;
}

QStringList CardsListExtensions::GetCardMetaIds(const std::vector<Card>& cards) {
  QStringList ids;
  for (const Card& card : cards) ids << card.card_meta_id;
  return ids;
}
