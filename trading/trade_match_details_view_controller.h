#pragma once
#include "api/models/trade.h"
#include "shell/navigation/general_base.h"

class AllTradesView;

// One trade at full size: its cards, and the offers made on it; or, once it is completed, what it has
// brought.
class TradeMatchDetailsViewController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
 public:
  static void Open(const TradeDetailsModel& trade, AllTradesView* list);
};
