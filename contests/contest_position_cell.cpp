#include "contests/contest_position_cell.h"

void ContestPositionCell::SetData(const LineUp* lineUp, int place) {
  lineUp_ = lineUp;
  place_ = place;
  setObjectName(Name());
  connect(lineUp, &LineUp::changed, this, &ContestPositionCell::Fill);
  Fill();
}

void ContestPositionCell::SetInFront(bool inFront) {
  if (std::exchange(isInFront_, inFront) != inFront) emit changed();
}

void ContestPositionCell::Fill() {
  const Card card = lineUp_->At(place_).value_or(Card());
  if (card.card_id == shown_.card_id && !card.card_id.isEmpty()) return;
  shown_ = card;
  if (!card.card_id.isEmpty()) face->Show(card, false);
  emit changed();
}
