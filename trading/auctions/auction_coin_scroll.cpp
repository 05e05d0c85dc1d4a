#include "trading/auctions/auction_coin_scroll.h"

void AuctionCoinValueItem::OnTapAction() {
  static_cast<AuctionCoinScroll*>(tableView.data())->MoveToIndex(index);
}

AuctionCoinScroll::AuctionCoinScroll(QQuickItem* parent) : TableView(parent) {
  cellCountForTableView = [this](TableView*) { return int(values_.size()); };
  willShowCellAtIndex = [this](TableView*, TableViewCell* cell, int index) {
    auto* item = static_cast<AuctionCoinValueItem*>(cell);
    item->index = index;
    item->coinValueText->SetText(QString::number(values_[index]));
    item->setOpacity(index == selected_ ? 1 : 0.5);
  };
}

void AuctionCoinScroll::SetValues(const std::vector<int>& values, int selected) {
  values_ = values;
  const auto found = std::ranges::find(values, selected);
  selected_ = found == values.end() ? 0 : int(found - values.begin());
  Reload();
  emit scrollMoved(SelectedCoinValue());
}

void AuctionCoinScroll::MoveToIndex(int index) {
  if (index == selected_ || index < 0 || index >= int(values_.size())) return;
  selected_ = index;
  Rebind();
  emit scrollMoved(SelectedCoinValue());
}

std::vector<int> PricesFrom(int lowest, int highest) {
  std::vector<int> prices;
  const auto offer = [&](int price) {
    if (price >= lowest && price <= highest) prices.push_back(price);
  };
  for (int price = 100; price <= 3200; price += 100) offer(price);
  for (int price : {4000, 5000, 7500, 10000}) offer(price);
  return prices;
}
