#include "trading/trade_match_card_cell.h"

void TradeMatchCardCell::OnCreated() {
  if (!cards) return;
  connect(cards, &SelectedCards::changed, this, &TradeMatchCardCell::Fill);
  Fill();
}

void TradeMatchCardCell::Fill() {
  if (IsTaken()) face->Show(*cards->At(slotIndex).card, false);
  emit changed();
}
