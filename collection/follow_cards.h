#pragma once
#include "collection/card_use.h"
#include "shell/game_manager.h"
#include "shell/ui/grid_adapter.h"

struct Card;

// What a player does with a card that he has opened.
enum class ECardMark { Wish, Vault, Showcase };

// The copy's id joins or leaves its card's list, and the flag is set while there is one. A list of marked
// cards loses a card with its last mark, and gains one that it doesn't show yet. False: the card isn't there.
bool Follow(std::vector<Card>& cards, ECardMark mark, bool isAdded, const Card& copy,
            ECopies holds = ECopies::All);

// A list that picks marks its own card by the same rule when it hears of a pick (ISelectCell::OnSelectCell).
void FollowPick(std::vector<Card>& cards, const Card& picked, bool isAdded, const CardUse& use);

// Every list of cards keeps in step with what is done to them elsewhere:
//
//   Follow(this, cards);                  as soon as it is created
//   Follow(this, cards, ECopies::Vault);  a list of the vault
template <class Cell>
void Follow(const QObject* owner, GridAdapter<Card, Cell>& list, ECopies holds = ECopies::All) {
  const auto follow = [&list, owner, holds](ECardMark mark) {
    return Callback<bool, const Card&>(owner, [&list, mark, holds](bool isAdded, const Card& copy) {
      if (Follow(list.items, mark, isAdded, copy, holds)) list.Refresh();
    });
  };
  CardEvents& events = *GameManager::GetInstance();
  events.WishListAction.Listen(follow(ECardMark::Wish));
  events.KeepsafeAction.Listen(follow(ECardMark::Vault));
  events.ShowcaseAction.Listen(follow(ECardMark::Showcase));
}
