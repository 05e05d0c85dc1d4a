#pragma once
#include "engine/button.h"
#include "engine/label.h"
#include "shell/navigation/general_base.h"
#include "shell/ui/grid_adapter.h"
#include "trading/trade_composer.h"
#include "trading/trade_match_confirmation.h"
#include "trading/trade_match_match_item.h"
#include "trading/trade_sides.h"

// Lists users who have the wanted card. The offer can be sent to up to five of them, and the first to accept
// it gets the trade.
class TradeMatchSelectMatches : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, mTextTradesAvaiable)
  PART(TableView, tableView)
  PART(Button, sendButton)
  PART(TradeSides, sides)

 public:
  static void Open(const TradeMatchCardsDetail& cards, const std::vector<TradeMatchData>& users);

  bool IsSelected(const TradeMatchData& user) const;
  bool CanSelectItem() const { return selectedUsersData.size() < TradeMatchConfirmation::kMaxUsers; }
  void OnSelection(const TradeMatchData& user);  // adds the user to the offer's recipients, or removes them
  LeaveQuestion AskBeforeLeaving(BarPart part) override { return TradeComposer::DiscardQuestion(part); }
  Q_INVOKABLE void OnClickSendRequest();

 private:
  void CallCreateAPI(const QString& comment);

  GridAdapter<TradeMatchData, TradeMatchMatchItem> rows_;
  TradeMatchCardsDetail mCardsDetail;
  std::vector<TradeMatchData> selectedUsersData;  // in the order of selection
};
