#pragma once
#include "collection/card_grid.h"

// The cards that the user has, as sources of a grid: all of them, album by album, …
CardSource OwnCards();
// … those of one sub-collection, …
CardSource OwnCardsIn(const NewGroup& subCollection);
// … and what he has caught on the map, from all albums.
CardSource CaughtCards();

// A page of them: whether it came, its cards, and whether more follow.
void GetOwnCards(FilterBody filter, int page, Callback<bool, const CardList::Cards&, bool> callback);
