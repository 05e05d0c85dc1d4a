#pragma once
#include "api/server_calls.h"

struct BattleCards;
struct BattleCreatedInfo;
struct BattleExchange;
struct BattleHistory;
struct Card;
struct InfoBattle;
struct LeaderBoardBP;
struct PackDetail;
struct PackPurchaseResponse;

// Calls for card battles. Errors are also logged on the server.
class PackWarsCalls : protected ServerCalls {
 public:
  void UserbattlesHistory(Callback<bool, const BattleHistory&> callback);
  void BattleSummary(const QString& battleid, Callback<bool, const InfoBattle&, bool> callback);
  void CreateBattle(const Json& model, Callback<bool, const BattleCreatedInfo&, bool> callback);
  void FetchCardsInBattle(const QString& battleid, Callback<bool, const BattleCards&, bool> callback);
  void Updatebattle(const QString& battleId, const QString& battleStatus,
                    Callback<bool, const BaseResponse&, bool> callback);
  void Exchangecards(const QString& battleid, const BattleExchange& body, Callback<bool, bool> callback);
  // Loads a battle that is still running, or that ended while the user was away.
  void FetchPendingBattleInfo(Callback<bool, const InfoBattle&, bool> callback);

  // The callback's second argument is the server's time.
  void ListingPackwarInStore(const QString& timeStamp, const QString& limit, const QString& isVIP,
                             Callback<bool, qint64, const std::vector<PackDetail>&> callback);
  // The callback's last argument is the total number of packs.
  void ListingPackwarInventory(const QString& timeStamp, const QString& limit,
                               Callback<bool, const std::vector<PackDetail>&, int> callback);
  // The callback's fourth argument is the complete reply if its status is 200 or 400, and nullptr otherwise.
  void FreeBattlePack(
      const QByteArray& body,
      Callback<bool, const std::vector<Card>&, const PackDetail&, const PackPurchaseResponse*, bool>
          callback);

  void LeaderBoardBP(int start, int end, Callback<bool, const struct LeaderBoardBP&> callback);
  void WinperLeaderBoard(int start, int end, Callback<bool, const struct LeaderBoardBP&> callback);

  void LogPackwarNetworkError(const QString& errorMessage);
};
