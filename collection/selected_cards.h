#pragma once
#include <QObject>
#include <QQmlEngine>
#include <optional>

#include "api/models/card.h"
#include "collection/card_context.h"

// The cards that the user has selected for one side of an offer, each in its own slot. A card is either a
// single copy or, if any copy will do, a design.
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
  // Replaces the selected cards, and ignores those beyond the limit. The user can't remove the first card
  // whose design is `restrictedDesign`.
  void SetCards(int limit, const std::vector<Card>& cards = {}, const QString& restrictedDesign = {});

  int Limit() const { return int(slots_.size()); }
  int Count() const { return int(Cards().size()); }
  bool IsFull() const { return Count() == Limit(); }
  const CardSlot& At(int slot) const { return slots_[slot]; }
  std::vector<Card> Cards() const;

  // Puts the card into the first free slot. If the same design was selected without a specific copy, replaces
  // that entry instead. Returns the index of the slot, or -1 if all slots are taken.
  int Add(const Card& card);
  // Returns the slot with this copy, or with the same design if either card isn't a specific copy. Returns -1
  // if there is none.
  int FindSlot(const Card& card) const;
  void Remove(int slot);

  // Returns the card as the grid should display it: locked if it is one of the selected cards, and otherwise
  // unlocked.
  Card WithSelectionLocks(Card card, const CardContext& context) const;

 signals:
  void changed();

 private:
  std::vector<CardSlot> slots_;
};

// Limits a card that represents several copies to those that can be offered: unlocked copies, and copies
// locked by the trade `trade_id`. Returns std::nullopt if there are none.
std::optional<Card> WithOfferableCopies(Card card, const QString& trade_id);
