#pragma once
#include "engine/callback.h"

struct Card;

// Every open list follows these, which tell what the server has accepted. The flag: added, not removed.
class CardEvents {
 public:
  Event<bool, const Card&> WishListAction, ShowcaseAction, KeepsafeAction;
  Event<bool> GroupToggleAction;  // collection cells show a percentage, or else a count
  Event<> OnBidPlaced;
  // To be raised by whatever has brought cards to the user, or taken them: his record and his collection are
  // read again, and tell their own listeners.
  Event<> OnNewCards;
};
