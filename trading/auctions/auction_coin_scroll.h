#pragma once
#include "engine/label.h"
#include "shell/ui/carousel.h"
#include "shell/ui/table_view_cell.h"

// One of the amounts in an AuctionCoinScroll.
class AuctionCoinValueItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, coinValueText)
 public:
  using TableViewCell::TableViewCell;
};

// A vertical picker for a coin amount. The amount in the middle is selected:
//
//   wheel->SetValues(PricesFrom(100, 5000), 500);
//   connect(wheel, &AuctionCoinScroll::scrollMoved, this, [this](int coins) { … });
class AuctionCoinScroll : public Carousel {
  Q_OBJECT
  QML_NAMED_ELEMENT(AuctionCoinScrollBase)
  Q_PROPERTY(int selectedCoinValue READ SelectedCoinValue NOTIFY middleChanged)
 public:
  explicit AuctionCoinScroll(QQuickItem* parent = nullptr);
  void SetValues(const std::vector<int>& values, int selected);  // `values` must be in ascending order
  const std::vector<int>& Values() const { return values_; }
  int SelectedCoinValue() const { return Middle() < 0 ? 0 : values_[Middle()]; }

 signals:
  void scrollMoved(int coins);  // emitted when the selected amount has changed and the picker has stopped

 private:
  void EmitIfChanged();
  std::vector<int> values_;
  int lastAmount_ = 0;
};

// Returns the usual prices between `lowest` and `highest`: multiples of 100 up to 3,200, then 4,000, 5,000,
// 7,500 and 10,000.
std::vector<int> PricesFrom(int lowest, int highest = 10000);
