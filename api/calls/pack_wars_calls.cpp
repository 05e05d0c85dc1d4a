/*
 * Sends the requests of card battles and reports their failures to the server's log. Each chain
 * that answers a callback also gets a handler from Log(), which passes its text to the APIHandler
 * instance. Creating a battle, fetching its cards and exchanging them share a short timeout,
 * automatic retries and alerts for only two statuses. The listings, summaries and leaderboards do
 * without these.
 */
#include "api/calls/pack_wars_calls.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/battle_exchange.h"
#include "api/models/card_lists.h"
#include "api/models/pack_wars.h"
#include "api/models/store_purchase.h"

// Returns a failure handler that sends the error to the server's log. The log entry consists of `prefix` and
// the error's message and status, or `noReply` if there was no reply.
static auto Log(const char* prefix, const char* noReply = "null response") {
  // Keeps the two pointers, not copies of the texts, so pass string literals or other text that
  // outlives the request. With the prefix "CreateBattle ", the error "Busy" with status 503 is
  // logged as "CreateBattle Busy 503", and status 0 as "CreateBattle null response from server".
  // Only the second form trims the prefix, so the prefix needs its trailing space to stay apart
  // from the message.
  return [prefix, noReply](const BaseResponse& error) {
    APIHandler::GetInstance()->LogPackwarNetworkError(
        error.status ? prefix + error.message + " " + QString::number(error.status)
                     : QString(prefix).trimmed() + " " + noReply + " from server");
  };
}

// Timeout and retry period for calls during a battle, in seconds. The timeout is short, to allow several
// attempts.
static constexpr double kRoundTimeout = 2, kRetrySeconds = 10;
// Returns true if the session has expired or the app is outdated. Other errors don't need an alert, because
// the battle screen handles them.
static bool NeedsAlert(int status) { return status == 401 || status == 426; }

void PackWarsCalls::UserbattlesHistory(Callback<bool, const BattleHistory&> callback) {
  Get(Config().userbattlesHistory).NeverSetsClock().OnFailure(Log("UserbattlesHistory ")).Answer(callback);
}

void PackWarsCalls::BattleSummary(const QString& battleid, Callback<bool, const InfoBattle&, bool> callback) {
  Get(Config().battleSummary, "{}", battleid)
      .NeverSetsClock()
      .OnFailure(Log("BattleSummary ", "nul response"))
      .Answer(callback);
}

void PackWarsCalls::CreateBattle(const Json& model, Callback<bool, const BattleCreatedInfo&, bool> callback) {
  // With a timeout of 2 seconds and a retry period of 10, about five attempts fit if each one
  // times out. The server can receive the same body more than once if a reply is merely late.
  Post(Config().createbattle)
      .Body(model)
      .Timeout(kRoundTimeout)
      .RetriesFor(kRetrySeconds)
      .NeverSetsClock()
      .AlertsFor(NeedsAlert)
      .OnFailure(Log("CreateBattle "))
      .Answer(callback);
}

void PackWarsCalls::FetchCardsInBattle(const QString& battleid,
                                       Callback<bool, const BattleCards&, bool> callback) {
  Get(Config().fetchcardsinbattle, "{}", battleid)
      .Changes()
      .Timeout(kRoundTimeout)
      .RetriesFor(kRetrySeconds)
      .NeverSetsClock()
      .AlertsFor(NeedsAlert)
      .OnFailure(Log("FetchCardsInBattle "))
      .Answer(callback);
}

void PackWarsCalls::Updatebattle(const QString& battleId, const QString& battleStatus,
                                 Callback<bool, const BaseResponse&, bool> callback) {
  // Battle "12" with the status "won" is sent as {"attributes": {"battle_id": "12", "status":
  // "won"}}.
  Put(Config().updatebattle)
      .Body(Json{{"attributes", {{"battle_id", battleId}, {"status", battleStatus}}}})
      .NeverSetsClock()
      .OnFailure(Log("Updatebattle "))
      .Answer(callback);
}

void PackWarsCalls::Exchangecards(const QString& battleid, const BattleExchange& body,
                                  Callback<bool, bool> callback) {
  Put(Config().exchangecards, "{}", battleid)
      .Body(body)
      .Timeout(kRoundTimeout)
      .RetriesFor(kRetrySeconds)
      .NeverSetsClock()
      .AlertsFor(NeedsAlert)
      .OnFailure(Log("Exchangecards  ", "null refrence"))
      .Answer(callback);
}

void PackWarsCalls::FetchPendingBattleInfo(Callback<bool, const InfoBattle&, bool> callback) {
  Get(Config().fetchPendingbattleinfo)
      .NeverSetsClock()
      .OnFailure(Log("FetchPendingBattleInfo  "))
      .Answer(callback);
}

void PackWarsCalls::ListingPackwarInStore(const QString& timeStamp, const QString& limit,
                                          const QString& isVIP,
                                          Callback<bool, qint64, const std::vector<PackDetail>&> callback) {
  // The reply's time is text, and toLongLong() gives 0 if it is empty or not a number. The
  // callback should check the flag before using the time.
  Get(Config().listingpackwarinstore, "?t={}&l={}&vip={}&type=pack_wars", timeStamp, limit, isVIP)
      .NeverSetsClock()
      .OnFailure(Log("ListingPackwarInStore "))
      .Answer<PackResponse>(
          [callback](auto& reply) { callback(reply.success, reply.timestamp.toLongLong(), reply.data); });
}

void PackWarsCalls::ListingPackwarInventory(const QString& timeStamp, const QString& limit,
                                            Callback<bool, const std::vector<PackDetail>&, int> callback) {
  Get(Config().listingpackwarininventory, "t={}&l={}&type=pack_wars", timeStamp, limit)
      .NeverSetsClock()
      .OnFailure(Log("ListingPackwarInventory  ", "null refrence"))
      .Answer<PackResponse>([callback](auto& reply) { callback(reply.success, reply.data, reply.count); });
}

void PackWarsCalls::FreeBattlePack(
    const QByteArray& body,
    Callback<bool, const std::vector<Card>&, const PackDetail&, const PackPurchaseResponse*, bool> callback) {
  Post(Config().freeBattlePack)
      .Text(body)
      .OnFailure(Log("FreeBattlePack  ", "null message"))
      .KeepsDataOnError()
      .OffersRetry(callback)
      .Answer<PackPurchaseResponse>([callback](auto& reply) {
        // A reply with status 400 is passed on too, which is why the chain keeps the data on
        // errors.
        const bool hasDetails = reply.success || reply.status == 400;
        // The pointer refers to the reply itself, so the callback should copy whatever it needs
        // later. The cards and the pack are passed even if the pointer is nullptr.
        callback(reply.success, reply.data.cards, reply.data.pack_info, hasDetails ? &reply : nullptr,
                 reply.timedOut);
      });
}

// The word `struct` is needed because, inside the class, the method of the same name hides the
// type. `start` is sent as p and `end` as l, so (1, 20) gives ?p=1&l=20.
void PackWarsCalls::LeaderBoardBP(int start, int end, Callback<bool, const struct LeaderBoardBP&> callback) {
  Get(Config().leaderBoardBP, "?p={}&l={}", start, end)
      .NeverSetsClock()
      .OnFailure(Log("LeaderBoardBP  "))
      .Answer(callback);
}

void PackWarsCalls::WinperLeaderBoard(int start, int end,
                                      Callback<bool, const struct LeaderBoardBP&> callback) {
  Get(Config().winperLeaderBoard, "?p={}&l={}", start, end)
      .NeverSetsClock()
      .OnFailure(Log("WinperLeaderBoard  "))
      .Answer(callback);
}

void PackWarsCalls::LogPackwarNetworkError(const QString& errorMessage) {
  NetworkErrorLog entry;
  entry.user_id = Me().user_id;
  entry.module_name = "PackWar";
  entry.error = errorMessage;
  // Has no handler from Log(), so a failed report doesn't start another report from here.
  Put(Config().logPackWarNetworkError).Body(entry).Send();
}
