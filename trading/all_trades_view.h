#pragma once
#include "api/models/filter_body.h"
#include "api/models/trade_requests.h"
#include "collection/common_filter_and_sort.h"
#include "engine/input_field.h"
#include "shell/ui/grid_adapter.h"
#include "trading/trade_match_trade_cell.h"

// A list of trades: the pool of all that others offer, or the user's own.
class AllTradesView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(InputField, searchInputField)
  PART(QQuickItem, noTradesObject)
  Q_PROPERTY(bool isMine MEMBER isMine)

 public:
  enum FollowUp { Remove, ShowCompleted, ShowActive };
  void Refresh(const TradeResponse& trade, FollowUp next);
  void TabEnabled();  // begins anew
  void SetTradeType(EMyTradeCellType type);

 protected:
  void OnCreated() override;

 private:
  void Fetch(const GridAdapter<TradeResponse, TradeMatchTradeCell>::Page& page);

  bool isMine = false;
  GridAdapter<TradeResponse, TradeMatchTradeCell> trades;
  EMyTradeCellType myTradeCellType = EMyTradeCellType::Active;
  FilterBody tradeBody;
};
