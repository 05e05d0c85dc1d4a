#include "trading/auctions/auction_coin_scroll.h"

AuctionCoinScroll::AuctionCoinScroll(QQuickItem* parent) : Carousel(parent) {
  isHorizontal = false;
  cellCountForTableView = [this](TableView*) { return int(values_.size()); };
  willShowCellAtIndex = [this](TableView*, TableViewCell* cell, int index) {
    static_cast<AuctionCoinValueItem*>(cell)->coinValueText->SetText(QString::number(values_[index]));
  };
  connect(this, &Carousel::restedOn, this, &AuctionCoinScroll::EmitIfChanged);
}

void AuctionCoinScroll::SetValues(const std::vector<int>& values, int selected) {
  values_ = values;
  Reload();
  const auto found = std::ranges::find(values, selected);
  JumpTo(found == values.end() ? 0 : int(found - values.begin()));
  emit middleChanged();  // the amount may have changed, even if the selected index hasn't
  EmitIfChanged();
}

void AuctionCoinScroll::EmitIfChanged() {
  if (SelectedCoinValue() == lastAmount_) return;
  lastAmount_ = SelectedCoinValue();
  emit scrollMoved(lastAmount_);
}

std::vector<int> PricesFrom(int lowest, int highest) {
  std::vector<int> prices;
  const auto add = [&](int price) {
    if (price >= lowest && price <= highest) prices.push_back(price);
  };
  for (int price = 100; price <= 3200; price += 100) add(price);
  for (int price : {4000, 5000, 7500, 10000}) add(price);
  return prices;
}
