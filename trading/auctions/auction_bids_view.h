#pragma once
#include "api/models/auction.h"
#include "shell/navigation/base_view.h"

class AuctionListView;

// One auction: its card, its bids, and the ways to get it.
class AuctionBidsView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
 public:
  static void Open(const AuctionData& auction, AuctionListView* list);
};
