#include "collection/open_card.h"

#include "api/models/card.h"
#include "collection/big_card_view.h"
#include "collection/consolidated_cards_view.h"

void OpenCard(const Card& card, const CardContext& context) {
  const bool hasChoice = card.card_id.isEmpty() && card.card_ids.size() > 1;
  hasChoice ? ConsolidatedCardsView::Open(card, context, false) : BigCardView::Open(card, context);
}
