/*
 * Holds the data sent to create, match and update trades and to bid on them, and one row of a
 * search for a card's owners. The structs named Attributes carry the fields, and each is wrapped
 * by a Body struct through RequestBody. The two CreateModel structs have no such wrapper here.
 */
#pragma once
#include <QStringList>

#include "api/models/request_body.h"

enum class ETradeCellType { All, Alerts };  // All: everyone's open trades; Alerts: the user's own trades
// None is -1 so that the real values count from 0: Active is 0, Completed 1 and Rejected 2.
enum class EMyTradeCellType { None = -1, Active, Completed, Rejected };

inline constexpr int kLongestTradeMessage = 200;  // in characters

struct OpenTradeCreateModel {
  FIELD(int, user_level)
  FIELD(QStringList, offered_cards)
  FIELD(QStringList, preferred_cards)
  FIELD(int, expiry_time)  // in hours
  FIELD(bool, is_featured)
  FIELD(QString, trade_message)
  FIELD(QString, trade_type)
  FIELD(QStringList, wishlist_card_meta)
};

struct DirectTradeCreateModel : OpenTradeCreateModel {
  FIELD(QString, friend_id)
};

// Unlike OpenTradeCreateModel, this presets the expiry to 24 hours and the type to "matching", the
// string that TradeResponse::TradeType turns into TradeMatch.
struct CreateTradeMatchBodyAttributes {
  FIELD(int, user_level)
  FIELD(QStringList, offered_cards)
  FIELD(QStringList, preferred_cards)
  FIELD(int, expiry_time, 24)
  FIELD(bool, is_featured)
  FIELD(QString, trade_message)
  FIELD(QStringList, selected_bid_users)
  FIELD(QString, trade_type, "matching")
};

struct CreateTradeMatchBody : RequestBody<CreateTradeMatchBodyAttributes> {};

struct UpdateTradeBodyAttributes {
  FIELD(QStringList, offered_cards)
  FIELD(QStringList, preferred_cards)
  FIELD(QString, trade_id)
  FIELD(QString, bid_id)
};

struct UpdateTradeBody : RequestBody<UpdateTradeBodyAttributes> {};

// Searches for users who own this card.
struct TradeMatchBodyAttributes {
  FIELD(QString, card_meta_id)
  FIELD(QString, preferred_user_id)
};

struct TradeMatchBody : RequestBody<TradeMatchBodyAttributes> {};

struct TradeMatchData {
  FIELD(QString, u_id)
  FIELD(int, user_team_id)
  FIELD(QString, user_profile_img)
  FIELD(QString, user_full_name)
  FIELD(int, n)  // number of copies of the card that this user owns
};

// Has no field for the trade that the bid is for.
struct CreateBidBodyAttributes {
  FIELD(QStringList, proposed_cards)
};

struct CreateBidBody : RequestBody<CreateBidBodyAttributes> {};
