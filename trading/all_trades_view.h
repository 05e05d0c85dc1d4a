#pragma once
#include "api/models/filter_body.h"
#include "api/models/trade_requests.h"
#include "collection/common_filter_and_sort.h"
#include "engine/input_field.h"
#include "shell/ui/grid_adapter.h"
#include "trading/trade_match_trade_cell.h"

// A list of trades: either the user's own, or those of other users.
class AllTradesView : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(InputField, searchInputField)
  Q_PROPERTY(bool isMine MEMBER isMine NOTIFY changed)
  Q_PROPERTY(QString status READ Status NOTIFY changed)  // "ACTIVE", "COMPLETED" or "DECLINED"

 public:
  enum FollowUp { Remove, ShowCompleted, ShowActive, Reload };
  void Refresh(const TradeResponse& trade, FollowUp next);
  void UpdateRow(const TradeResponse& trade);  // updates the trade's row without reloading the list
  // Plays the animation in which a trade's cards change sides, then calls `then`. Blocks taps on `screen`
  // during the animation. If the trade's row isn't visible, calls `then` right away.
  void AnimateSwap(const TradeResponse& trade, QQuickItem* screen, const std::function<void()>& then);
  void TabEnabled();                         // clears the search text and the filter, and reloads the list
  void SetTradeType(EMyTradeCellType type);  // shows the user's own trades that are in this state

 protected:
  void OnCreated() override;

 private:
  using Page = GridAdapter<TradeResponse, TradeMatchTradeCell>::Page;
  QString Status() const;
  void CreateFilter();
  void Fetch(const Page& page);
  bool IsShown(const TradeResponse& trade) const;

  bool isMine = false;
  GridAdapter<TradeResponse, TradeMatchTradeCell> trades;
  EMyTradeCellType myTradeCellType = EMyTradeCellType::Active;
  CommonFilterAndSort* filterHandler = nullptr;
  FilterBody tradeBody;
};
