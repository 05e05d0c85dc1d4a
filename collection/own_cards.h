#pragma once
#include "collection/card_grid.h"

// Returns a data source that fills a CardGrid with all of the user's cards, album by album.
CardSource OwnCards();
// Returns a data source for the user's cards from one sub-collection.
CardSource OwnCardsIn(const NewGroup& subCollection);
// Returns a data source for the cards that the user caught in the card hunt, across all albums.
CardSource CaughtCards();

// Requests one page of the user's cards. The callback receives whether the request succeeded, the cards, and
// whether there are more pages.
void GetOwnCards(FilterBody filter, int page, Callback<bool, const CardList::Cards&, bool> callback);
