#include "collection/open_card.h"

#include "collection/big_card_view.h"

void OpenCard(const Card& card, const CardUse& use) { BigCardView::Open(card, use); }
