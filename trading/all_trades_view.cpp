#include "trading/all_trades_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/notification_manager.h"

namespace {

constexpr int kPage = 30;
// Default values of sortBy and sortOrder. The server ignores them for trades, which are always sorted by
// time.
constexpr int kByPower = 1, kHighestFirst = 2;
const QStringList kStatuses{"ACTIVE", "COMPLETED", "DECLINED"};  // indexed by EMyTradeCellType

}  // namespace

void AllTradesView::OnCreated() {
  trades.fetch = [this](const Page& page) { Fetch(page); };
  trades.keep = [this](const TradeResponse& trade) { return IsShown(trade); };
  trades.key = [](const TradeResponse& trade) { return trade._id + ' ' + trade.bid_id; };
  trades.nextPageAt = 3;
  const auto fill = [this](TradeMatchTradeCell* row, TradeResponse& trade, int index) {
    const size_t next = index + 1;
    trade.is_separator_enabled = next == trades.items.size() || trades.items[next]._id != trade._id;
    row->SetData(trade, this);
  };
  trades.Show(tableView, fill);
  connect(searchInputField, &InputField::textChanged, this, [this] { trades.Search(); });
  // A new notification may be about one of the user's active trades. Reloads the list even while another
  // screen, such as a trade's chat, covers it.
  const auto reload = [this] {
    if (isMine && filterHandler && myTradeCellType == EMyTradeCellType::Active) trades.Restart();
  };
  NotificationManager::Instance()->onNewNotification.Listen({this, reload});
}

void AllTradesView::CreateFilter() {
  filterHandler = CommonFilterAndSort::Create(this);
  const auto apply = [this](const FilterBody& body) {
    tradeBody = body;
    trades.RestartAtTop();
  };
  const auto showStatus = [this](const QString& status) {
    myTradeCellType = EMyTradeCellType(kStatuses.indexOf(status));
    emit changed();
    trades.RestartAtTop();
  };
  filterHandler->filterApply.Listen({this, apply});
  filterHandler->SetType(isMine ? FilterType::MyTrades : FilterType::Trade, "Trade", kByPower, kHighestFirst,
                         {this, showStatus});
}

void AllTradesView::TabEnabled() {
  if (!filterHandler) CreateFilter();
  searchInputField->SetText("");
  tradeBody = {};
  tradeBody.attributes.sortBy = kByPower;
  tradeBody.attributes.sortOrder = kHighestFirst;
  trades.Clear();
  filterHandler->ResetToDefault();  // if the list shows the user's own trades, this also reloads it
  if (!isMine) trades.Restart();
}

void AllTradesView::SetTradeType(EMyTradeCellType type) {
  isMine ? filterHandler->SetTradeData(kStatuses[int(type)]) : trades.Restart();
}

QString AllTradesView::Status() const { return kStatuses[int(myTradeCellType)]; }

void AllTradesView::Fetch(const Page& page) {
  FilterBody body = tradeBody;
  body.attributes.keyword = searchInputField->Text();
  body.attributes.level = Me().score.level;
  body.attributes.filter_card_type = int(myTradeCellType);
  const qint64 after = !page.last ? 0 : isMine ? page.last->updated_at : page.last->expires_at;
  const auto take = [=, this](bool success, const std::vector<TradeResponse>& found) {
    // When the list reloads, its rows can move, and a tap on ACCEPT would hit another trade.
    if (!page.last && !trades.items.empty()) IgnoreTapsBriefly(tableView);
    page.Answer(success, found, found.size() >= kPage);
  };
  APIHandler* api = APIHandler::GetInstance();
  if (myTradeCellType == EMyTradeCellType::Rejected)
    return api->GetMyTrades(body, QString::number(after), kPage, {this, take});
  api->GetTradesList(isMine ? ETradeCellType::Alerts : ETradeCellType::All, after, kPage, body,
                     myTradeCellType, {this, take});
}

bool AllTradesView::IsShown(const TradeResponse& trade) const {
  if (!isMine) return !trade.IsFinished();
  return myTradeCellType != EMyTradeCellType::Rejected || trade.RemainingTime() > 0;
}

void AllTradesView::UpdateRow(const TradeResponse& trade) {
  for (TradeResponse& one : trades.items)
    if (trades.key(one) == trades.key(trade)) one = trade;
  trades.Refresh();
}

void AllTradesView::AnimateSwap(const TradeResponse& trade, QQuickItem* screen,
                                const std::function<void()>& then) {
  const auto place = std::ranges::find(trades.items, trades.key(trade), trades.key);
  const auto* row = static_cast<TradeMatchTradeCell*>(tableView->CellAt(int(place - trades.items.begin())));
  row ? row->sides->Swap(screen, then) : then();
}

void AllTradesView::Refresh(const TradeResponse& trade, FollowUp next) {
  if (next == Reload) return trades.Restart();
  if (next != Remove)
    return SetTradeType(next == ShowActive ? EMyTradeCellType::Active : EMyTradeCellType::Completed);
  std::erase_if(trades.items, [&](const TradeResponse& one) { return trades.key(one) == trades.key(trade); });
  trades.Refresh();
}
