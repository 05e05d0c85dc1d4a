#pragma once
#include "collection/card_context.h"
#include "shell/game_manager.h"
#include "shell/ui/grid_adapter.h"

struct Card;

enum class ECardMark { Wish, Vault, Showcase };

// Updates a card's mark in a list after a copy is added to or removed from the user's wishlist, vault or
// showcase. If the list shows only marked cards (see `shownCopies`), also adds or removes the card's entry.
// Returns false if there was nothing to update.
bool SyncCardMarks(std::vector<Card>& cards, ECardMark mark, bool isAdded, const Card& copy,
                   ECopies shownCopies = ECopies::All);

// Marks a card in the list as selected or deselected. Lists with selectable cards call this in
// ISelectCell::OnSelectCell().
void SyncPick(std::vector<Card>& cards, const Card& picked, bool isAdded, const CardContext& context);

// Keeps a list of cards up to date when the user changes their wishlist, vault or showcase elsewhere. Call it
// once per list:
//
//   SyncCardMarks(this, cards);
//   SyncCardMarks(this, cards, ECopies::Vault);  // if the list shows only the vault
template <class Cell>
void SyncCardMarks(const QObject* owner, GridAdapter<Card, Cell>& list, ECopies shownCopies = ECopies::All) {
  const auto follow = [&list, owner, shownCopies](ECardMark mark) {
    return Callback<bool, const Card&>(owner, [&list, mark, shownCopies](bool isAdded, const Card& copy) {
      if (SyncCardMarks(list.items, mark, isAdded, copy, shownCopies)) list.Refresh();
    });
  };
  CardEvents& events = *GameManager::GetInstance();
  events.WishListAction.Listen(follow(ECardMark::Wish));
  events.KeepsafeAction.Listen(follow(ECardMark::Vault));
  events.ShowcaseAction.Listen(follow(ECardMark::Showcase));
}
