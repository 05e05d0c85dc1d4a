#include "trading/auctions/bid_item.h"

#include "api/models/auction.h"

void BidItem::SetIcon(const AuctionBids& bid, bool isBest) {
  face->Load(bid.user_info.profile_picture, bid.user_info.nick_name);
  coins->SetText(QString::number(bid.bid_coins));
  isBest_ = isBest;
  emit filled();
}

void AuctionViewBidItem::SetIcon(const AuctionBids& bid, const QString& title, int highest) {
  isRejected_ = bid.status == "rejected";
  share_ = highest > 0 ? double(bid.bid_coins) / highest : 1;
  nameText->SetText(Markup::Escape(bid.user_info.nick_name));
  bidText->SetText(isRejected_ ? "DECLINED" : title);
  BidItem::SetIcon(bid, !title.isEmpty() && !isRejected_);
}
