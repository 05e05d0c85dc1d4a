#include "trading/auctions/bid_item.h"

#include "api/models/auction.h"

void BidItem::SetIcon(const AuctionBids& bid) {
  face->Load(bid.user_info.profile_picture, bid.user_info.nick_name);
  coins->SetText(QString::number(bid.bid_coins));
}

void AuctionViewBidItem::SetIcon(const AuctionBids& bid, const QString& title) {
  BidItem::SetIcon(bid);
  isRejected_ = bid.status == "rejected";
  nameText->SetText(Markup::Escape(bid.user_info.nick_name));
  bidText->SetText(isRejected_ ? "DECLINED" : title);
  emit filled();
}
