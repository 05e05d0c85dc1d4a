#pragma once
#include "engine/callback.h"

struct Card;

// Events that keep open screens up to date. The first three are raised after the server has accepted a change
// to a card; the flag is true if the card was added, and false if it was removed.
class CardEvents {
 public:
  Event<bool, const Card&> WishListAction, ShowcaseAction, KeepsafeAction;
  Event<bool> GroupToggleAction;  // true if collection cells show a count instead of a percentage
  Event<> OnBidPlaced;
  // Raise this whenever the user has received or given away cards: it reloads the user's record and
  // collection, which then notify their own listeners.
  Event<> OnNewCards;
};
