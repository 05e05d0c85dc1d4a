#include "trading/offer_cell.h"

#include "engine/markup.h"

void OfferCell::Load(const BidUserDetails& bid, int playerIndex, bool isSelected, ISelectCell* handler) {
  bid_ = bid;
  isSelected_ = isSelected;
  isRejected_ = bid.TradeState(0) == ETradeState::Rejected;
  iSelectCell = handler;
  const int count = int(bid.proposed_cards.size());
  cards->SetData(bid.proposed_cards);
  profilePic->Load(bid.user_info.profile_picture, bid.user_info.nick_name);
  playerIndexLabel_ = playerIndex + 1;
  username_ = Markup::Escape(bid.user_info.nick_name.simplified().toUpper());
  cardsText_ = isRejected_ ? "DECLINED" : QString::number(count) + (count == 1 ? " CARD" : " CARDS");
  emit changed();
}

void OfferCell::OnSelectCell() {
  if (iSelectCell->CanSelectCell(this)) iSelectCell->OnSelectCell(this, {}, !isSelected_);
}
