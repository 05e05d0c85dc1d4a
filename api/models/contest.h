#pragma once
#include <QStringList>

#include "api/models/reward.h"
#include "api/server_clock.h"

enum class EContestType { ALL, MYCONTEST };
enum class EContestSubType { ALL, SCHEDULED, RUNNING, COMPLETED };

struct SeasonMetaData {
  FIELD(QString, id)
  FIELD(QString, status)
  FIELD(QString, info)
};

struct ContestReward : Reward {
  FIELD(QString, desc)
  FIELD(QString, img_url)
};

// The prizes for a range of ranks.
struct CReward {
  FIELD(int, rank_from)
  FIELD(int, rank_to)
  FIELD(std::vector<ContestReward>, rewards)
};

// A league game that counts toward a contest. Cards earn points for how their players perform in it.
struct ContestGame {
  FIELD(int, match_id)
  FIELD(int, home_team_id)
  FIELD(int, away_team_id)
  FIELD(QString, home_team_name)
  FIELD(QString, away_team_name)
  FIELD(double, home_team_points)
  FIELD(double, away_team_points)
  FIELD(qint64, match_date)    // milliseconds since 1970
  FIELD(QString, game_status)  // "scheduled" until the game starts
};

struct ContestData {
  FIELD(QString, season_id)
  FIELD(QString, contest_id)
  FIELD(QString, name)
  FIELD(QString, status)      // "SCHEDULED", "RUNNING" or "COMPLETED"
  FIELD(QString, entry_mode)  // "FREE", "COINS" or "INAPP" (real money)
  FIELD(int, coin_price)
  FIELD(double, currency_price)
  FIELD(QString, bundle_name)  // product ID of the entry fee in the platform's store
  FIELD(bool, joined)
  FIELD(bool, paid_seat)  // the user has paid for a seat, but hasn't entered a team for it yet
  FIELD(bool, vip)
  FIELD(bool, chat)
  FIELD(int, t_slots)        // number of seats; 0 means unlimited
  FIELD(int, f_slots)        // number of seats taken
  FIELD(qint64, freez_time)  // milliseconds since 1970; teams can't be changed after that
  FIELD(bool, team_specific)
  FIELD(QString, banner_image)
  FIELD(std::vector<CReward>, c_rewards)
  FIELD(std::vector<ContestGame>, c_games)
  FIELD(int, total_multiplier)
  FIELD(QStringList, collections)

  // Returns whether no seat is left for the user.
  bool IsFull() const { return !paid_seat && t_slots > 0 && f_slots >= t_slots; }
  // Returns whether the contest's games have begun. `status` may still be "SCHEDULED" then.
  bool HasBegun() const { return ServerClock::Now() >= freez_time / 1000; }
};

struct MultiContestSchedulesData {
  FIELD(std::vector<ContestData>, contest_schedules)
};

// The user's reserved seat in a contest.
struct ContestSeat {
  FIELD(bool, paid)
  FIELD(int, coins)  // refund for a paid seat that the user didn't use before the games started
};

// The prizes that one team has won.
struct UserRewardsData {
  FIELD(QString, name)
  FIELD(QString, rank)
  FIELD(int, team_number)
  FIELD(QString, reward_status)  // "PROCESSED" once the prizes are final
  FIELD(std::vector<ContestReward>, rewards)
};
