#pragma once
#include "engine/callback.h"

struct Card;

// Events that keep open screens up to date. WishListAction, ShowcaseAction and KeepsafeAction pass true after
// a card has been added to the user's wish list, showcase or vault, and false after it has been removed.
class CardEvents {
 public:
  Event<bool, const Card&> WishListAction, ShowcaseAction, KeepsafeAction;
  Event<bool> GroupToggleAction;  // true if collection cells show a count instead of a percentage
  Event<> OnBidPlaced;
  // Emit this whenever the user has received or given away cards. The app then reloads the user's account
  // details and collections.
  Event<> OnNewCards;
};
