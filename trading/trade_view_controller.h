#pragma once
#include "api/models/trade.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/scene_type.h"
#include "trading/all_trades_view.h"

// The trade scene. Its tabs let the user create a trade, browse other users' trades, and see their own. The
// tabs stay visible above any sub-screen.
class TradeViewController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PARTS(Toggle, tabs)
  PARTS(QQuickItem, tabViews)
  PART(AllTradesView, allTrades)
  PART(AllTradesView, myTrades)

 public:
  static TradeViewController* Get();  // null unless the trade scene is open

  // Cards to preselect in the next new trade; set if the user came from a card's details screen.
  std::optional<TradeResponse> tradeDetails;
  void ClearPreselectedCards() { tradeDetails.reset(); }
  QString subData;  // "Trade" or "Auction" if the user came from a card's details screen, otherwise empty

  void OnOpened(const QVariantMap& data) override;
  void OnDismissedSubviews(const QVariant& data) override;
  LeaveQuestion AskBeforeLeaving(BarPart part) override;

 protected:
  void OnCreated() override;

 private:
  void MoveSelection(int tab);
  void ShowTab(int tab);
  void ShowMine(EMyTradeCellType type);

  int currentTab = TradeTab::Create;
};
