#pragma once
#include "collection/card_grid.h"

// Returns a source for a CardGrid with all of the user's cards, album by album.
CardSource OwnCards();
// Returns a source with the user's cards from one sub-collection.
CardSource OwnCardsIn(const NewGroup& subCollection);
// Returns a source with the cards that the user has caught in the card hunt, from all albums.
CardSource CaughtCards();

// Requests one page of the user's cards. The callback receives whether the request succeeded, the cards, and
// whether there are more pages.
void GetOwnCards(FilterBody filter, int page, Callback<bool, const CardList::Cards&, bool> callback);
