#pragma once
#include "shell/navigation/general_base.h"
#include "trading/auctions/auction_coin_scroll.h"
#include "trading/cards_table_view.h"

// Puts a card up for auction: which one, the lowest bid, and the price for who wants it at once.
class AuctionCreation : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(CardsTableView, haveCardsTableView)
  PART(AuctionCoinScroll, baseScroll)
  PART(AuctionCoinScroll, sellScroll)
 public:
  static void Open(const std::vector<Card>& proposed);
};
