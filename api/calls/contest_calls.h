#pragma once
#include "api/server_calls.h"

enum class EContestSubType;
enum class EContestType;
struct Card;
struct CardWiseDetail;
struct ContestFilterBody;
struct ContestGame;
struct ContestTeamDetail;
struct CreateTeamBody;
struct LeaderBoardData;
struct MultiContestSchedulesData;
struct SeasonMetaData;
struct TeamDataList;
struct UserRewardsData;

// Calls for contests, in which cards earn points based on league games. The calls cover seasons, teams,
// leaderboards and prizes.
class ContestCalls : protected ServerCalls {
 public:
  void GetAllSeasonMetas(Callback<bool, const std::vector<SeasonMetaData>&, bool> callback);
  // The callback also gets `subContestType`, so that it can ignore the reply if the user has switched tabs in
  // the meantime.
  void GetContestData(EContestType contestType, EContestSubType subContestType, const QString& season_id,
                      const QString& team_id,
                      Callback<bool, EContestSubType, const MultiContestSchedulesData&, bool> callback);
  void GetContestGamesDetail(const QString& contest_id,
                             Callback<bool, const std::vector<ContestGame>&, bool> callback);

  void CreateTeam(const CreateTeamBody& body, Callback<bool, bool> callback);
  void ContestTeamUpdate(const CreateTeamBody& body, Callback<bool, bool> callback);
  void GetAllEligibleCards(const ContestFilterBody& filterBody,
                           Callback<bool, const std::vector<Card>&, bool> callback);
  void GetContestTeams(const QString& contest_id, Callback<bool, const TeamDataList&, bool> callback);
  void GetContestTeamDetailsWithPoints(const QString& team_id,
                                       Callback<bool, const ContestTeamDetail&, bool> callback);

  void GetLeaderBoard(const QString& contest_id, const QString& user_id, int from_rank, int to_rank,
                      Callback<bool, const LeaderBoardData&, bool> callback);
  void GetContestLeaderBoardCardWiseDetail(const QString& team_id, const QString& user_id,
                                           Callback<bool, const CardWiseDetail&, bool> callback);
  void GetContestUserRewards(const QString& contest_id, const QString& team_id, const QString& user_id,
                             Callback<bool, const UserRewardsData&, bool> callback);

  // Reserves a seat in a contest while the user pays for it. The callback's arguments say whether the call
  // succeeded, whether the seat has already been paid for, and whether the call timed out.
  void ReserveContest(const QString& seasonId, bool isVIP, Callback<bool, bool, bool> callback);
  void UnReserveContest(const QString& seasonId, Callback<bool, bool> callback);
  void ContestPaymentCoins(const QString& seasonId, Callback<bool, bool> callback);
};
