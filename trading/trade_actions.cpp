#include "trading/trade_actions.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/chat/chat.h"
#include "shell/game_manager.h"
#include "shell/navigation/network_problem.h"
#include "shell/navigation/ui_manager.h"
#include "trading/all_trades_view.h"
#include "trading/tm_new_cards.h"
#include "trading/trade_change.h"
#include "trading/trade_chat.h"
#include "trading/trade_create_view_controller.h"
#include "trading/trade_match_create_handler.h"
#include "trading/trade_match_details_view_controller.h"

namespace {

// Returns the current screen, which owns all callbacks in this file. A trade's row can't own them, because it
// may show another trade by the time the reply arrives.
QQuickItem* RequestOwner() { return UIManager::Instance()->CurrentView(); }

void Refresh(const TradeActions& action, AllTradesView::FollowUp next) {
  if (action.list) action.list->Refresh(action.trade, next);
}

// Returns the callback for refused requests. It reloads the list, because the other user has probably changed
// the trade.
Callback<> ReloadList(const TradeActions& action) {
  return {RequestOwner(), [=] { Refresh(action, AllTradesView::Reload); }};
}

// Loads the details of the trade and passes them to `then`. Also updates the trade's row, so that ACCEPT
// applies to the latest revision.
void FetchDetails(const TradeActions& row, const QString& bidId,
                  const std::function<void(const TradeDetailsModel&)>& then) {
  const auto answered = [=](bool success, const TradeDetailsModel& details, bool timedOut) {
    if (timedOut)
      return OfferReload(NetworkProblem::Slow, {RequestOwner(), [=] { FetchDetails(row, bidId, then); }});
    if (!success) return Refresh(row, AllTradesView::Reload);
    if (row.list) row.list->UpdateRow(details);
    then(details);
  };
  APIHandler::GetInstance()->GetTradeDetails(row.trade._id, bidId,
                                             WithScreenBlocked(RequestOwner(), answered));
}

}  // namespace

const BaseUserDetails& PartnerOf(const TradeResponse& trade) {
  if (trade.IsMyTrade(Me().user_id) && trade.TradeType() != ETradeType::open) return trade.friend_details;
  return trade.user_info;
}

void TradeActions::OnClickedChat() const {
  if (Chat::MayChat()) FetchDetails(*this, trade.bid_id, TradeChat::Open);
}

// Reloads the trade first, so that the user doesn't select cards for a trade that can't be changed anymore.
void TradeActions::OnClickedRevise() const {
  const auto open = [*this](const TradeDetailsModel& details) {
    const std::vector<TradeButton> buttons = OptionsFor(details, Me().user_id).buttons;
    if (std::ranges::count(buttons, &TradeActions::OnClickedRevise, &TradeButton::run))
      return TradeMatchCreateHandler::OpenForUpdate(details);
    Inform("INFORMATION", "YOU CAN'T CHANGE THIS TRADE ANYMORE.");
    Refresh(*this, AllTradesView::Reload);
  };
  FetchDetails(*this, trade.bid_id, open);
}

void TradeActions::OnClickAcceptTrade() const {
  const auto show = [*this] {
    std::vector<Card> received = trade.preferred_cards;
    UpdateCopyCounts(received, trade.offered_cards);
    TMNewCards::Open(received);
    Refresh(*this, AllTradesView::ShowCompleted);
  };
  const auto accepted = [*this, show] {
    ReportAnswer(trade, "Accept", "Accepted", {{"Count_Revise", trade.revise_count}});
    list ? list->AnimateSwap(trade, RequestOwner(), show) : show();
  };
  const QString type = trade.TradeType() == ETradeType::direct ? "direct" : "matching";
  ConfirmAndSend("ACCEPT OFFER", AcceptOffer(trade._id, trade.bid_id, type, trade.revise_count),
                 {RequestOwner(), accepted}, ReloadList(*this));
}

void TradeActions::OnClickDeleteTrade() const {
  const bool isMine = trade.IsMyTrade(Me().user_id),
             isWithdrawn = isMine && trade.accept_owner != Me().user_id;
  const auto declined = [=, *this] {
    const bool isDeleted = isMine && trade.TradeType() == ETradeType::TradeMatch;
    ReportAnswer(trade, isMine ? "Decline" : "DeleteTrade", isDeleted ? "Deleted" : "Declined");
    Refresh(*this, AllTradesView::ShowActive);
  };
  ConfirmAndSend(isWithdrawn ? "DELETE YOUR TRADE" : "DECLINE THE TRADE OFFER",
                 DeclineOffer(trade._id, trade.bid_id), {RequestOwner(), declined}, ReloadList(*this));
}

void TradeActions::OnClickedCancle() const {
  const auto deleted = [*this] {
    ReportAnswer(trade, "DeleteBid");
    Refresh(*this, AllTradesView::Remove);
  };
  ConfirmAndSend("DELETE BID", DeleteBid(trade._id, trade.bid_id), {RequestOwner(), deleted},
                 ReloadList(*this));
}

void TradeActions::OnClickDeleteOpenTrade() const {
  if (trade.IsMyTrade(Me().user_id)) {
    const auto deleted = [*this] {
      ReportAnswer(trade, "DeleteTrade", "Deleted");
      Refresh(*this, AllTradesView::Remove);
    };
    return ConfirmAndSend("DELETE TRADE", DeleteTrade(trade._id), {RequestOwner(), deleted},
                          ReloadList(*this));
  }
  // The row doesn't contain the ID of the user's bid, so load the details first.
  const auto deleted = [*this] {
    ReportAnswer(trade, "DeleteBid");
    Refresh(*this, AllTradesView::ShowActive);
  };
  const auto found = [=, *this](const TradeDetailsModel& details) {
    if (const BidUserDetails* bid = details.MyBidDetails(Me().user_id))
      SendTradeChange(DeleteBid(trade._id, bid->_id), {RequestOwner(), deleted}, ReloadList(*this));
  };
  ConfirmTradeAction("DELETE BID", {RequestOwner(), [=, *this] { FetchDetails(*this, {}, found); }});
}

void TradeActions::OnClickPlaceABid() const {
  GameManager* game = GameManager::GetInstance();
  if (!game->IsRegisteredUser()) return game->CreateOnboardingAlert();
  TradeCreateViewController::Open(trade);
}

void TradeActions::OnClickViewAllBids() const {
  FetchDetails(*this, {}, [list = list](const TradeDetailsModel& details) {
    TradeMatchDetailsViewController::Open(details, list);
  });
}

void TradeActions::OnClickViewNewCards() const {
  FetchDetails(*this, trade.bid_id, [list = list](const TradeDetailsModel& details) {
    TradeMatchDetailsViewController::Open(details, list);
  });
}

TradeOptions OptionsFor(const TradeResponse& trade, const QString& userId) {
  using A = TradeActions;
  const ETradeState state = trade.TradeState();
  const bool isMine = trade.IsMyTrade(userId), isMyTurn = trade.accept_owner == userId;
  const bool isRunning = !trade.IsFinished();
  const TradeButton newCards{"VIEW NEW CARDS", &A::OnClickViewNewCards, TradeButton::Primary};

  if (trade.TradeType() == ETradeType::open) {
    const TradeButton offers{"VIEW ALL OFFERS", &A::OnClickViewAllBids, TradeButton::Primary},
        remove{"DELETE TRADE", &A::OnClickDeleteOpenTrade, TradeButton::Quiet};
    if (state == ETradeState::successful) return {{newCards}};
    if (state == ETradeState::Closed) return {{offers}};
    if (isMine) return trade.bids_count ? TradeOptions{{offers, remove}} : TradeOptions{{remove}};
    if (!isRunning || !trade.placed_bid)
      return {{{"PLACE A BID", &A::OnClickPlaceABid, TradeButton::Primary}}};
    return {{offers,
             {"DELETE BID", trade.bid_id.isEmpty() ? &A::OnClickDeleteOpenTrade : &A::OnClickedCancle,
              TradeButton::Quiet}}};
  }

  const bool isDirect = trade.TradeType() == ETradeType::direct;
  const TradeButton accept{"ACCEPT", &A::OnClickAcceptTrade, TradeButton::Primary},
      change{isMine ? "REVISE" : "COUNTER", &A::OnClickedRevise},
      decline{"DECLINE", &A::OnClickDeleteTrade, TradeButton::Quiet},
      remove{"DELETE", isDirect ? &A::OnClickDeleteOpenTrade : &A::OnClickDeleteTrade, TradeButton::Quiet};
  if (!isRunning) {
    if (isDirect && state == ETradeState::Rejected && !isMine) return {{change}, true};
    if (state == ETradeState::successful) return {{newCards}};
    return {.isRejected = true};
  }
  if (isMyTurn && isDirect && isMine) return {{accept, decline, remove}, true};
  if (isMyTurn) return {{accept, change, decline}, true};
  return {{change, isMine ? remove : decline}, true};
}
