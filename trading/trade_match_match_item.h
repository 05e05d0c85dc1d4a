#pragma once
#include "api/models/trade_requests.h"
#include "trading/collector_cell.h"

class TradeMatchSelectMatches;

// A row that shows a user who has the wanted card. Tapping the row selects or deselects the user.
class TradeMatchMatchItem : public CollectorCell {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isSelected READ IsSelected NOTIFY changed)

 public:
  using CollectorCell::CollectorCell;
  void SetData(const TradeMatchData& user, TradeMatchSelectMatches* screen);
  Q_INVOKABLE void OnClickSelected();

 private:
  bool IsSelected() const;
  TradeMatchData mData;
  QPointer<TradeMatchSelectMatches> screen_;
};
