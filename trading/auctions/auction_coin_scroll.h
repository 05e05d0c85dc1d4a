#pragma once
#include "engine/label.h"
#include "shell/ui/carousel.h"
#include "shell/ui/table_view_cell.h"

// One amount on the wheel.
class AuctionCoinValueItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, coinValueText)
 public:
  using TableViewCell::TableViewCell;
};

// An upright wheel of amounts; the one in the middle is chosen:
//
//   wheel->SetValues(PricesFrom(100, 5000), 500);
//   connect(wheel, &AuctionCoinScroll::scrollMoved, this, [this](int coins) { … });
class AuctionCoinScroll : public Carousel {
  Q_OBJECT
  QML_NAMED_ELEMENT(AuctionCoinScrollBase)
  Q_PROPERTY(int selectedCoinValue READ SelectedCoinValue NOTIFY middleChanged)
 public:
  explicit AuctionCoinScroll(QQuickItem* parent = nullptr);
  void SetValues(const std::vector<int>& values, int selected);  // ascending
  const std::vector<int>& Values() const { return values_; }
  int SelectedCoinValue() const { return Middle() < 0 ? 0 : values_[Middle()]; }

 signals:
  void scrollMoved(int coins);  // it rests on another amount than before

 private:
  void Announce();
  std::vector<int> values_;
  int announced_ = 0;
};

// The amounts that are bid and asked for: hundreds up to 3,200, then larger steps up to 10,000.
std::vector<int> PricesFrom(int lowest, int highest = 10000);
