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
  Q_PROPERTY(bool isMine MEMBER isMine NOTIFY statusChanged)
  Q_PROPERTY(QString status READ Status NOTIFY statusChanged)  // "ACTIVE", "COMPLETED" or "DECLINED"
  Q_PROPERTY(int filterHeight READ FilterHeight CONSTANT)      // left free for the closed panel

 public:
  enum FollowUp { Remove, ShowCompleted, ShowActive, Reload };
  void Refresh(const TradeResponse& trade, FollowUp next);
  void Renew(const TradeResponse& trade);  // its row shows it as it is by now
  // Its cards change sides, if it is in sight.
  void ShowAgreed(const TradeResponse& trade, QQuickItem* screen, const std::function<void()>& then);
  void TabEnabled();                         // begins anew
  void SetTradeType(EMyTradeCellType type);  // of the user's own

 signals:
  void statusChanged();

 protected:
  void OnCreated() override;

 private:
  using Page = GridAdapter<TradeResponse, TradeMatchTradeCell>::Page;
  static int FilterHeight() { return CommonFilterAndSort::kHeaderHeight; }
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
