#pragma once
#include "collection/card_context.h"
#include "shell/game_manager.h"
#include "shell/ui/grid_adapter.h"

struct Card;

// The marks that the user can set on a card.
enum class ECardMark { Wish, Vault, Showcase };

// Updates a list of cards after the user has marked or unmarked a copy. If the list shows only cards with
// this mark (see `shownCopies`), also adds or removes the card. Returns false if the list doesn't contain the
// card.
bool SyncCardMarks(std::vector<Card>& cards, ECardMark mark, bool isAdded, const Card& copy,
                   ECopies shownCopies = ECopies::All);

// Updates the locks of a card after the user has selected or deselected it. Lists that let the user select
// cards call this in ISelectCell::OnSelectCell.
void SyncPick(std::vector<Card>& cards, const Card& picked, bool isAdded, const CardContext& context);

// Updates a list whenever the user marks or unmarks a card elsewhere. Call it once for every list of cards:
//
//   SyncCardMarks(this, cards);
//   SyncCardMarks(this, cards, ECopies::Vault);  for a list of the vault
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
