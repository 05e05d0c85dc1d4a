#pragma once
#include "api/server_calls.h"

enum class EMyTradeCellType;
enum class ETradeCellType;
struct Card;
struct CreateTradeMatchBody;
struct DirectTradeCreateModel;
struct FilterBody;
struct TradeDetailsModel;
struct TradeMatchBody;
struct TradeMatchData;
struct TradeResponse;
struct UpdateTradeBody;

// Calls for open trades, which anyone can bid on; direct trades with a friend; and matched trades with users
// who own a wanted card.
class TradeCalls : protected ServerCalls {
 public:
  using TradeList = std::vector<TradeResponse>;

  // Creates a direct trade if `tradeModel` names a friend, otherwise an open one.
  void CreateTrade(const DirectTradeCreateModel& tradeModel, Callback<bool, const TradeResponse&> callback);
  void CreateTradeMatch(const CreateTradeMatchBody& tradeBody, Callback<bool, const TradeResponse&> callback);
  void UpdateTrade(const UpdateTradeBody& tradeBody, bool isDirectTrade,
                   Callback<bool, const TradeResponse&> callback);
  void RejectTrade(const QString& trade_id, Callback<bool> callback);

  // Searches for users who own the wanted card.
  void GetTradeMatchesList(const TradeMatchBody& body, int page,
                           Callback<bool, const std::vector<TradeMatchData>&, bool> callback);
  // Resets `filter_card_type` in `tradeBody` when loading everyone's trades, because that filter only applies
  // to the user's own trades.
  void GetTradesList(ETradeCellType tradesType, qint64 timestamp, int limit, FilterBody& tradeBody,
                     EMyTradeCellType myTradeCellType, Callback<bool, const TradeList&, bool> callback);
  // Loads the user's rejected trades. The callback also gets the reply's timestamp.
  void GetMyTrades(const FilterBody& tradeBody, const QString& timestamp, int limit,
                   Callback<bool, const TradeList&, const QString&, bool> callback);
  void GetTradeDetails(const QString& tradeId, const QString& bid_id,
                       Callback<bool, const TradeDetailsModel&, bool> callback);

  void CreateBid(const QString& tradeId, const std::vector<Card>& proposed_cards, Callback<bool> callback);
  // Accepts a bid. Fails if the bid has been revised since the user last loaded it on any device. To also
  // fail if this device shows an outdated revision, pass the displayed revision as `revise_count`.
  void AcceptBid(const QString& trade_id, const QString& bid_id, const QString& type, Callback<bool> callback,
                 std::optional<int> revise_count = {});
  void RejectBid(const QString& trade_id, const QString& bid_id, Callback<bool> callback);
  void DeleteBid(const QString& trade_id, const QString& bid_id, Callback<bool> callback);
};
