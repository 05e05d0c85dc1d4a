#pragma once
#include "engine/callback.h"

struct Card;

// Events that keep open screens up to date. WishListAction, ShowcaseAction and KeepsafeAction report changes
// to the lists of the same names: true after the server has added a card, false after it has removed one.
class CardEvents {
 public:
  Event<bool, const Card&> WishListAction, ShowcaseAction, KeepsafeAction;
  Event<bool> GroupToggleAction;  // true if collection cells show a count instead of a percentage
  Event<> OnBidPlaced;
  // Raise this whenever the user has received or given away cards: it reloads the user's record and
  // collection, which then notify their own listeners.
  Event<> OnNewCards;
};
