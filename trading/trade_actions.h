#pragma once
#include <QPointer>
#include <QVariantMap>

#include "api/models/trade.h"

class AllTradesView;

// Returns the other user in a trade. For the current user's own open trades, which aren't sent to anyone,
// returns the current user.
const BaseUserDetails& PartnerOf(const TradeResponse& trade);

// The actions of a trade's buttons. They don't depend on the row or the screen where the button was tapped,
// because both may show something else by the time the reply arrives.
struct TradeActions {
  TradeResponse trade;
  QPointer<AllTradesView> list;  // the list that shows the trade; null on the trade's details screen

  void OnClickedChat() const;
  void OnClickedRevise() const;  // revises the user's own trade, or counters another user's
  void OnClickAcceptTrade() const;
  void OnClickDeleteTrade() const;      // declines an offer, or withdraws the user's own
  void OnClickedCancle() const;         // deletes the user's bid, whose ID is `trade.bid_id`
  void OnClickDeleteOpenTrade() const;  // deletes the user's own trade, or their bid on another user's
  void OnClickPlaceABid() const;
  void OnClickViewAllBids() const;
  void OnClickViewNewCards() const;
};

// A button in a trade's row. OptionsFor() returns the buttons that are currently available.
struct TradeButton {
  QString caption;
  void (TradeActions::*run)() const;
  enum Weight { Primary, Secondary, Quiet } weight = Secondary;
};
struct TradeOptions {
  std::vector<TradeButton> buttons;
  bool canChat = false;
  bool isRejected = false;  // whether the trade ended without an exchange of cards
};
TradeOptions OptionsFor(const TradeResponse& trade, const QString& userId);
