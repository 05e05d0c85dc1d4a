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

// Open trades that anybody may bid on, direct ones with a friend, and matched ones with who has a wanted
// card.
class TradeCalls : protected ServerCalls {
 public:
  using TradeList = std::vector<TradeResponse>;

  // A direct trade when it names a friend, else an open one.
  void CreateTrade(const DirectTradeCreateModel& tradeModel, Callback<bool, const TradeResponse&> callback);
  void CreateTradeMatch(const CreateTradeMatchBody& tradeBody, Callback<bool, const TradeResponse&> callback);
  void UpdateTrade(const UpdateTradeBody& tradeBody, bool isDirectTrade,
                   Callback<bool, const TradeResponse&> callback);
  void RejectTrade(const QString& trade_id, Callback<bool> callback);

  // Who has the wanted card.
  void GetTradeMatchesList(const TradeMatchBody& body, int page,
                           Callback<bool, const std::vector<TradeMatchData>&, bool> callback);
  // The trade pool knows no sub-filter: it is taken out of the caller's body.
  void GetTradesList(ETradeCellType tradesType, qint64 timestamp, int limit, FilterBody& tradeBody,
                     EMyTradeCellType myTradeCellType, Callback<bool, const TradeList&, bool> callback);
  // The user's rejected trades. The text is the reply's timestamp.
  void GetMyTrades(const FilterBody& tradeBody, const QString& timestamp, int limit,
                   Callback<bool, const TradeList&, const QString&, bool> callback);
  void GetTradeDetails(const QString& tradeId, const QString& bid_id,
                       Callback<bool, const TradeDetailsModel&, bool> callback);

  void CreateBid(const QString& tradeId, const std::vector<Card>& proposed_cards, Callback<bool> callback);
  // The bid as it was after so many revisions, or else as the user was last shown it.
  void AcceptBid(const QString& trade_id, const QString& bid_id, const QString& type, Callback<bool> callback,
                 std::optional<int> revise_count = {});
  void RejectBid(const QString& trade_id, const QString& bid_id, Callback<bool> callback);
  void DeleteBid(const QString& trade_id, const QString& bid_id, Callback<bool> callback);
};
