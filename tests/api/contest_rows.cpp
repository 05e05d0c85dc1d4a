/*
 * Describes the contest calls as table rows: seasons, contests, teams, leaderboards, rewards and
 * reservations. A row's lambda makes the call with short fixed ids, and the strings after it are
 * the request line and body that must result. The ids differ from one another, so an argument that
 * ends up in the wrong place shows in the path or query.
 */
#include "api/models/contest.h"
#include "api/models/contest_team.h"
#include "tests/api/call_table.h"

namespace {

// The body of a team built from {}, shared by the create and update rows. It must stay above
// contest_rows, because objects at namespace scope are constructed in order of definition and the
// rows read this string while the table is built.
const std::string noTeam =
    R"({"season_id":"","contest_id":"","user_id":"","user_nick_name":"","user_image_url":"","vip":false})";

// ReserveContest turns the bool true into "True" with a capital letter, and the query has to keep
// that spelling.
const AddRows contest_rows({
    {"GetAllSeasonMetas", [](auto& api, auto& callback) { api.GetAllSeasonMetas(callback); },
     "GET /contests/season-metas"},
    {"GetContestData",
     [](auto& api, auto& callback) {
       // For ALL, the favourite team is sent and the sub type RUNNING leaves no trace in the
       // request.
       api.GetContestData(EContestType::ALL, EContestSubType::RUNNING, "s1", "t9", callback);
     },
     "GET /contests/all-contests?season_meta_id=s1&fav_team_id=t9"},
    {"GetContestData",
     [](auto& api, auto& callback) {
       // For MYCONTEST it is the other way round: RUNNING becomes entry_mode and the team "t9" is
       // dropped.
       api.GetContestData(EContestType::MYCONTEST, EContestSubType::RUNNING, "s1", "t9", callback);
     },
     "GET /contests/my-contests?season_meta_id=s1&entry_mode=RUNNING"},
    {"GetContestGamesDetail", [](auto& api, auto& callback) { api.GetContestGamesDetail("c1", callback); },
     "GET /contests/contest/c1/games"},
    {"CreateTeam", [](auto& api, auto& callback) { api.CreateTeam({}, callback); }, "POST /contests/team",
     noTeam},
    {"ContestTeamUpdate", [](auto& api, auto& callback) { api.ContestTeamUpdate({}, callback); },
     "PUT /contests/team", noTeam},
    {"GetAllEligibleCards",
     [](auto& api, auto& callback) {
       ContestFilterBody body;
       // Designated initializers must follow the order in which the fields are declared. Fields
       // not named here keep their defaults and are still sent, and some defaults aren't zero:
       // sortOrder is 1 and is_L_N is true.
       body.attributes = {.contest_id = "c1", .team_position = "PG", .limit = 60};
       api.GetAllEligibleCards(body, callback);
     },
     "POST /contest-cards",
     R"({"attributes":{"level":0,"keyword":"","albumNames":[],"teams":[],"collections":"","collectionIds":[],)"
     R"("groups":[],"sortBy":0,"sortOrder":1,"is_featured":false,"is_L_N":true,"usr_crds_cnt":0,)"
     R"("contest_id":"c1","team_position":"PG","page":0,"limit":60,"team_id":"","remaining_multiplier":0}})"},
    {"GetContestTeams", [](auto& api, auto& callback) { api.GetContestTeams("c1", callback); },
     "GET /contests/contest/c1/teams"},
    {"GetContestTeamDetailsWithPoints",
     [](auto& api, auto& callback) { api.GetContestTeamDetailsWithPoints("t1", callback); },
     "GET /contests/team/t1?points_required=true"},
    {"GetLeaderBoard", [](auto& api, auto& callback) { api.GetLeaderBoard("c1", "77", 1, 200, callback); },
     "GET /contests/leaderboard/contest/c1?user_id=77&range_from=1&range_to=200"},
    {"GetContestLeaderBoardCardWiseDetail",
     [](auto& api, auto& callback) { api.GetContestLeaderBoardCardWiseDetail("t1", "77", callback); },
     "GET /contests/leaderboard/team/t1/cards?user_id=77"},
    {"GetContestUserRewards",
     [](auto& api, auto& callback) { api.GetContestUserRewards("c1", "t1", "77", callback); },
     "GET /contests/contest/c1/team/t1/rewards?user_id=77"},
    {"ReserveContest", [](auto& api, auto& callback) { api.ReserveContest("s1", true, callback); },
     "PUT /contests/season/s1/reserve?vip=True"},
    {"UnReserveContest", [](auto& api, auto& callback) { api.UnReserveContest("s1", callback); },
     "DELETE /contests/season/s1/unreserve"},
    {"ContestPaymentCoins", [](auto& api, auto& callback) { api.ContestPaymentCoins("s1", callback); },
     "PUT /contests/season/s1/coin-payment"},
});

}  // namespace
