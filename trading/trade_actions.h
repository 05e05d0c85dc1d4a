#pragma once
#include <QPointer>
#include <QVariantMap>

#include "api/models/trade.h"

class AllTradesView;

// Whom he trades with: who made the trade or, in his own, who was asked for it.
const BaseUserDetails& PartnerOf(const TradeResponse& trade);

// What a player can do with a trade. It needs neither the row nor the screen on which he taps: both may show
// something else when the answer comes.
struct TradeActions {
  TradeResponse trade;
  QPointer<AllTradesView> list;  // whose row it is; none in the details

  void OnClickedChat() const;
  void OnClickedRevise() const;  // revises his own, counters another one's
  void OnClickAcceptTrade() const;
  void OnClickDeleteTrade() const;      // declines an offer, or takes back his own
  void OnClickedCancle() const;         // the bid that this row stands for
  void OnClickDeleteOpenTrade() const;  // his own trade, or else his bid on it
  void OnClickPlaceABid() const;
  void OnClickViewAllBids() const;
  void OnClickViewNewCards() const;
};

// A button of a row, as kind, state and the player's part in the trade allow it.
struct TradeButton {
  QString caption;
  void (TradeActions::*run)() const;
  enum Weight { Loud, Plain, Quiet } weight = Plain;
};
struct TradeOffer {
  std::vector<TradeButton> buttons;
  bool canChat = false;
  bool isRejected = false;  // it ended without a success
};
TradeOffer OfferOf(const TradeResponse& trade, const QString& userId);
