#include "trading/auctions/bid_item.h"

#include "api/models/auction.h"
#include "engine/markup.h"

void BidItem::SetIcon(const AuctionBids& bid, bool isBest) {
  face->Load(bid.user_info.profile_picture, bid.user_info.nick_name);
  coins_ = bid.bid_coins;
  isBest_ = isBest;
  emit changed();
}

void AuctionViewBidItem::SetIcon(const AuctionBids& bid, const QString& title, int highest) {
  isRejected_ = bid.status == "rejected";
  share_ = highest > 0 ? double(bid.bid_coins) / highest : 1;
  nameText_ = Markup::Escape(bid.user_info.nick_name);
  bidText_ = isRejected_ ? "DECLINED" : title;
  BidItem::SetIcon(bid, !title.isEmpty() && !isRejected_);
}
