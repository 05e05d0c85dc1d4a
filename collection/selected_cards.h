#pragma once
#include <QObject>
#include <QQmlEngine>
#include <optional>

#include "api/models/card.h"
#include "collection/card_context.h"

// The cards that the user has selected for one side of an offer, each in its own slot. A card is either a
// specific copy or, if any copy will do, just a design.
class SelectedCards : public QObject {
  Q_OBJECT
  QML_ANONYMOUS
  Q_PROPERTY(int limit READ Limit NOTIFY changed)
  Q_PROPERTY(int count READ Count NOTIFY changed)
 public:
  struct CardSlot {
    std::optional<Card> card;
    bool isRestricted = false;  // the user can't remove the card
  };

  explicit SelectedCards(QObject* parent) : QObject(parent) { SetCards(9); }
  // Replaces the selection with the given cards, up to `limit`. The user can't remove the first card with the
  // design `restrictedDesign`.
  void SetCards(int limit, const std::vector<Card>& cards = {}, const QString& restrictedDesign = {});

  int Limit() const { return int(slots_.size()); }
  int Count() const { return int(Cards().size()); }
  const CardSlot& At(int slot) const { return slots_[slot]; }
  std::vector<Card> Cards() const;

  // Returns the index of the slot that the card would go to, or -1 if all slots are taken. That's the first
  // free slot. But if `card` is a specific copy, and a slot contains only its design, it's that slot.
  int SlotFor(const Card& card) const;
  // Puts the card in its slot. Returns the slot's index, or -1 if all slots are taken.
  int Add(const Card& card);
  // Returns the index of the slot that holds this card, or -1 if there is none. If the card or the slot
  // doesn't specify a copy, only the designs are compared.
  int FindSlot(const Card& card) const;
  // Removes the card from its slot. If the user can't remove it, removes only the chosen copy: another
  // selected copy takes its place, or, if there is none, any copy will do.
  void Remove(int slot);

  // Returns the card with the selected copies marked as locked and all others as unlocked, because lists for
  // selecting cards show locked copies as selected.
  Card WithSelectionLocks(Card card, const CardContext& context) const;

 signals:
  void changed();

 private:
  std::vector<CardSlot> slots_;
};

// Removes the copies that can't be offered, because they are locked by something other than the trade
// `trade_id`. Returns std::nullopt if no copy can be offered.
std::optional<Card> WithOfferableCopies(Card card, const QString& trade_id);
