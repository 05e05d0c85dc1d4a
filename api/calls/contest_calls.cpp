/*
 * Sends the requests for contest seasons, games, teams, leaderboards, rewards and seats. Nearly
 * all of them append a path to the same base URL, and most pass the parsed reply and a timeout
 * flag to the callback. Calls that enter a user in a contest also offer a retry, and some show an
 * alert of their own. A seat is reserved with ReserveContest, then paid for with
 * ContestPaymentCoins or given up with UnReserveContest, all with the same season ID.
 */
#include "api/calls/contest_calls.h"

#include "api/api_handler.h"
#include "api/models/card.h"
#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "api/models/leader_board.h"

namespace {

// Timeout in seconds for the calls that can come first after the user has confirmed a team.
constexpr double kEntryTimeout = 10;

// The enum value is the index into the array, so the strings must stay in the order of the
// enumerators, and a new enumerator needs a string here. For example, the value 2 gives "RUNNING".
const char* NameOf(EContestSubType type) {
  static const char* const names[] = {"ALL", "SCHEDULED", "RUNNING", "COMPLETED"};
  return names[int(type)];
}

// Returns a reply handler shared by CreateTeam and ContestTeamUpdate. It copies the callback,
// because the reference may be gone when the reply arrives. Only the pointer to `text` is copied,
// so pass a string literal. The callback runs before the alert is created, and a failed call
// creates no alert here.
auto Congratulate(const char* text, const Callback<bool, bool>& callback) {
  return [=](auto& reply) {
    callback(reply.success, reply.timedOut);
    if (reply.success) APIHandler::GetInstance()->CreateAlert("Success", text);
  };
}

}  // namespace

void ContestCalls::GetAllSeasonMetas(Callback<bool, const std::vector<SeasonMetaData>&, bool> callback) {
  Get(Config().remoteContestsDataURL, "/season-metas").NeverSetsClock().Answer(callback);
}

void ContestCalls::GetContestData(
    EContestType contestType, EContestSubType subContestType, const QString& season_id,
    const QString& team_id,
    Callback<bool, EContestSubType, const MultiContestSchedulesData&, bool> callback) {
  const QString& base = Config().remoteContestsDataURL;
  // The two endpoints take different filters: `team_id` is sent only for all contests, and
  // `subContestType` only for the user's own.
  Call call =
      contestType == EContestType::ALL
          ? Get(base, "/all-contests?season_meta_id={}&fav_team_id={}", season_id, team_id)
          : Get(base, "/my-contests?season_meta_id={}&entry_mode={}", season_id, NameOf(subContestType));
  // `subContestType` is returned to the caller even if it wasn't part of the request.
  call.NeverSetsClock().Answer<MultiContestSchedulesData>(
      [=](auto& reply) { callback(reply.success, subContestType, reply.data, reply.timedOut); });
}

void ContestCalls::GetContestGamesDetail(const QString& contest_id,
                                         Callback<bool, const std::vector<ContestGame>&, bool> callback) {
  Get(Config().remoteContestsDataURL, "/contest/{}/games", contest_id).NeverSetsClock().Answer(callback);
}

void ContestCalls::CreateTeam(const CreateTeamBody& body, Callback<bool, bool> callback) {
  // Creating and updating a team use the same path and body type, and differ in the method: POST
  // here, PUT in ContestTeamUpdate.
  Post(Config().remoteContestsDataURL, "/team")
      .Body(body)
      .NeverSetsClock()
      .Timeout(kEntryTimeout)
      .OffersRetry(callback)
      .Answer<BaseResponse>(Congratulate("YOUR TEAM IS LOCKED \n MAY THE BEST TEAM WIN", callback));
}
void ContestCalls::ContestTeamUpdate(const CreateTeamBody& body, Callback<bool, bool> callback) {
  Put(Config().remoteContestsDataURL, "/team")
      .Body(body)
      .NeverSetsClock()
      .Timeout(kEntryTimeout)
      .OffersRetry(callback)
      .Answer<BaseResponse>(Congratulate("YOUR TEAM IS UPDATED \n MAY THE BEST TEAM WIN", callback));
}

void ContestCalls::GetAllEligibleCards(const ContestFilterBody& filterBody,
                                       Callback<bool, const std::vector<Card>&, bool> callback) {
  // The filters travel in a body, so this is a POST request although it only loads cards. Reads()
  // marks it as such.
  Post(Config().remoteContestseligibleTeamCardsURL)
      .Body(filterBody)
      .Reads()
      .NeverSetsClock()
      .Answer(callback);
}

void ContestCalls::GetContestTeams(const QString& contest_id,
                                   Callback<bool, const TeamDataList&, bool> callback) {
  Get(Config().remoteContestsDataURL, "/contest/{}/teams", contest_id).NeverSetsClock().Answer(callback);
}

void ContestCalls::GetContestTeamDetailsWithPoints(const QString& team_id,
                                                   Callback<bool, const ContestTeamDetail&, bool> callback) {
  Get(Config().remoteContestsDataURL, "/team/{}?points_required=true", team_id)
      .NeverSetsClock()
      .Answer(callback);
}

void ContestCalls::GetLeaderBoard(const QString& contest_id, const QString& user_id, int from_rank,
                                  int to_rank, Callback<bool, const LeaderBoardData&, bool> callback) {
  // The ranks are sent as given, so the caller must choose a sensible range. For example, 1 and 50
  // become `range_from=1&range_to=50`.
  Get(Config().remoteContestsDataURL, "/leaderboard/contest/{}?user_id={}&range_from={}&range_to={}",
      contest_id, user_id, from_rank, to_rank)
      .NeverSetsClock()
      .Answer(callback);
}

void ContestCalls::GetContestLeaderBoardCardWiseDetail(const QString& team_id, const QString& user_id,
                                                       Callback<bool, const CardWiseDetail&, bool> callback) {
  Get(Config().remoteContestsDataURL, "/leaderboard/team/{}/cards?user_id={}", team_id, user_id)
      .NeverSetsClock()
      .Answer(callback);
}

void ContestCalls::GetContestUserRewards(const QString& contest_id, const QString& team_id,
                                         const QString& user_id,
                                         Callback<bool, const UserRewardsData&, bool> callback) {
  Get(Config().remoteContestsDataURL, "/contest/{}/team/{}/rewards?user_id={}", contest_id, team_id, user_id)
      .NeverSetsClock()
      .Answer(callback);
}

void ContestCalls::ReserveContest(const QString& seasonId, bool isVIP, Callback<bool, bool, bool> callback) {
  // The flag is sent as the word "True" or "False", with a capital letter.
  Put(Config().remoteContestsDataURL, "/season/{}/reserve?vip={}", seasonId, isVIP ? "True" : "False")
      .NeverSetsClock()
      .WithoutAlertFor(400)
      .Timeout(kEntryTimeout)
      .OffersRetry(callback)
      .Answer<DataResponse<ContestSeat>>([=](auto& reply) {
        // The usual alert is turned off for status 400 above, so that the server's own message can
        // be shown here instead. The alert is created before the callback runs.
        if (reply.status == 400) APIHandler::GetInstance()->CreateAlert("Alert", reply.message);
        // `data` can be empty, so it is checked before `paid` is read. Without data, the seat is
        // reported as not paid for.
        callback(reply.success, reply.data && reply.data->paid, reply.timedOut);
      });
}

void ContestCalls::UnReserveContest(const QString& seasonId, Callback<bool, bool> callback) {
  Delete(Config().remoteContestsDataURL, "/season/{}/unreserve", seasonId)
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void ContestCalls::ContestPaymentCoins(const QString& seasonId, Callback<bool, bool> callback) {
  Put(Config().remoteContestsDataURL, "/season/{}/coin-payment", seasonId)
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}
