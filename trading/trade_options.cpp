#include "trading/trade_actions.h"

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
