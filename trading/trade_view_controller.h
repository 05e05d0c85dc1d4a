#pragma once
#include "api/models/trade.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/scene_type.h"
#include "trading/all_trades_view.h"

// The trade scene: where trades begin, what others offer, and the user's own. Its tabs stay above whatever
// opens over it.
class TradeViewController : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PARTS(Toggle, tabs)
  PARTS(QQuickItem, tabViews)
  PART(AllTradesView, allTrades)
  PART(AllTradesView, myTrades)

 public:
  static TradeViewController* Get();  // none in other scenes

  // Cards that came along from a card's own screen, for the first composer that opens.
  std::optional<TradeResponse> tradeDetails;
  void DropCarriedCards() { tradeDetails.reset(); }
  QString subData;  // "Trade", or "Auction"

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
