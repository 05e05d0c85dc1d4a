#include "trading/trade_match_trade_cell.h"

#include "api/me.h"
#include "engine/markup.h"
#include "shell/chat/chat.h"
#include "shell/chat/chat_controller.h"
#include "shell/format_time.h"
#include "trading/all_trades_view.h"
#include "trading/trade_chat.h"

namespace {

// Makes text from another user safe to show: escapes markup and removes line breaks.
QString OnOneLine(const QString& text) { return Markup::Escape(text.simplified()); }

QString Heading(ETradeType kind, bool isMine) {
  if (kind == ETradeType::open) return "OPEN TRADE FROM";
  const QString name = kind == ETradeType::direct ? "DIRECT TRADE " : "TRADE MATCH ";
  return name + (isMine ? "SENT" : "FROM");
}

QString BidsReceived(int count) {
  if (!count) return "NO BID RECEIVED";
  return QStringLiteral("%1 %2 RECEIVED").arg(count).arg(count > 1 ? "BIDS" : "BID");
}

// Returns whether the trade has a countdown. A declined direct trade has one, because it can still be
// countered.
bool HasCountdown(const TradeResponse& trade) {
  const bool isDeclined = trade.TradeState() == ETradeState::Rejected;
  return isDeclined ? trade.TradeType() != ETradeType::TradeMatch : !trade.IsFinished();
}

}  // namespace

void TradeMatchTradeCell::OnCreated() {
  if (ChatController* chat = Chat::chatController)
    chat->OnChange.Listen({this, [this] { emit chatChanged(); }});
}

void TradeMatchTradeCell::SetData(const TradeResponse& trade, AllTradesView* list) {
  const ETradeType kind = trade.TradeType();
  const bool isMine = trade.IsMyTrade(Me().user_id);
  actions_ = {trade, list};
  options_ = OptionsFor(trade, Me().user_id);
  // On the details screen, the row has no buttons, because the screen has its own. Only a declined direct
  // trade keeps its COUNTER button.
  if (!list && !(kind == ETradeType::direct && trade.TradeState() == ETradeState::Rejected))
    options_.buttons.clear();

  const auto show = [this](const auto& user) {
    mPlayerProfile->Load(user.profile_picture, user.nick_name);
    mPlayerName = OnOneLine(user.nick_name.toUpper());
    mCardsCount = QString::number(user.cards_count) + (user.cards_count == 1 ? " card" : " cards");
  };
  if (isMine && kind != ETradeType::open)
    show(trade.friend_details);
  else
    show(trade.user_info);
  mTradeType = Heading(kind, isMine);
  // The comment is from the trade's creator, so it would be misleading next to someone else's counteroffer.
  const bool isCounteroffer =
      isMine && kind != ETradeType::open && !trade.IsFinished() && trade.accept_owner == Me().user_id;
  mComment = isCounteroffer ? "Counteroffer" : OnOneLine(trade.trade_message);
  mTradeBidsCount = kind == ETradeType::open ? BidsReceived(trade.bids_count) : QString();
  // In the details of a completed direct trade, the server describes the cards from the creator's point of
  // view, so swap the sides for the other user. `bids` is set only in a trade's details.
  const bool isSwapped = kind == ETradeType::direct && !isMine && !trade.bids.empty() &&
                         trade.TradeState() == ETradeState::successful;
  sides->gives->SetData(isSwapped ? trade.preferred_cards : trade.offered_cards, trade.added_cards);
  if (kind == ETradeType::open && trade.accepted_bid_user_id == Me().user_id)
    sides->ShowBid(trade.preferred_cards);
  else
    sides->wants->SetData(isSwapped ? trade.offered_cards : trade.preferred_cards);

  CountDown();
  if (CanChat()) ConversationAbout(trade).LoadOnce();
  emit changed();
  emit chatChanged();
}

// Shows the time left until the trade expires. The trade disappears from the list once less than 16 minutes
// are left. If that's already the case when the countdown starts, it disappears at the end of the current
// minute.
void TradeMatchTradeCell::CountDown() {
  const qint64 remaining = Trade().RemainingTime();
  countdown_.Stop();
  if (!HasCountdown(Trade()) || remaining < 0) return ShowTime({});
  const qint64 cutoff = qMin<qint64>(remaining / 60, 16) * 60 - 1;
  countdown_.Begin(Trade().expires_at - cutoff, {this, [=, this](qint64 left) {
                                                   ShowTime(FormatClock(left + cutoff));
                                                   if (!left) End();
                                                 }});
}

void TradeMatchTradeCell::ShowTime(const QString& time) {
  mTradeTimer = time;
  emit ticked();
}

void TradeMatchTradeCell::End() {
  ShowTime({});
  if (actions_.list) return actions_.list->Refresh(Trade(), AllTradesView::Remove);
  emit countdownEnded();
}

QStringList TradeMatchTradeCell::ButtonCaptions() const {
  QStringList captions;
  for (const TradeButton& button : options_.buttons) captions << button.caption;
  return captions;
}

QList<int> TradeMatchTradeCell::ButtonWeights() const {
  QList<int> weights;
  for (const TradeButton& button : options_.buttons) weights << button.weight;
  return weights;
}

bool TradeMatchTradeCell::HasMessage() const { return CanChat() && ConversationAbout(Trade()).CountUnread(); }

QString TradeMatchTradeCell::Outcome() const {
  if (!options_.isRejected) return {};
  return Trade().TradeState() == ETradeState::Rejected ? "DECLINED" : "CLOSED";
}

bool TradeMatchTradeCell::IsMine() const { return !IsOpen() || Trade().IsMyTrade(Me().user_id); }
