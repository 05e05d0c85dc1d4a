#pragma once
#include "api/models/card.h"
#include "api/models/response.h"
#include "api/models/user.h"

// One round of a battle, as recorded by the server. Fields that start with "w" belong to the winner, and
// those with "l" to the loser.
struct CardsDistributed {
  FIELD(QString, l_cim)
  FIELD(QString, w_cim)
  FIELD(int, l_aone_v)
  FIELD(int, l_atwo_v)
  FIELD(int, w_aone_v)
  FIELD(int, w_atwo_v)
  FIELD(QString, atwo)
  FIELD(QString, aone)
  FIELD(QString, wid)  // user ID of the winner; "0" for a tie
  FIELD(QString, l_cid)
  FIELD(QString, w_cid)
};

struct BattleInfo {
  FIELD(QString, _id)
  FIELD(QString, uoid)
  FIELD(QString, pmid)
  FIELD(QString, uopid)
  FIELD(qint64, created_at)
  FIELD(qint64, started_at)
  FIELD(qint64, ended_at)
  FIELD(qint64, updated_at)
  FIELD(std::vector<CardsDistributed>, cards_distributed)
  FIELD(QString, ut_status)
  FIELD(QString, uo_status)
  FIELD(QString, status)  // "ended" once the battle is over
  FIELD(QString, buid)
  FIELD(QString, utpid)
  FIELD(QString, utid)
};

struct InfoBattle : BaseResponse {
  FIELD(int, count)  // number of the user's unopened battle packs
  FIELD(BattleInfo, data)
};

struct WarData {
  FIELD(BattleInfo, battle_info)
};

struct BattleCreatedInfo : DataResponse<WarData> {};

struct Cards {
  FIELD(std::vector<Card>, user_one_cards)  // cards of the user who created the battle
  FIELD(std::vector<Card>, user_two_cards)
};

struct PWData {
  FIELD(Cards, cards)
};

struct BattleCards : DataResponse<PWData> {};

// A user's battle statistics.
struct BPBattle {
  FIELD(int, b_cnt)
  FIELD(int, wins)
  FIELD(int, pnt)
  FIELD(int, rnk)
  FIELD(int, d_cnt)  // number of ties
  FIELD(int, w_p)    // percentage of battles won
};

struct BPLeader : BaseUserDetails {
  FIELD(BPBattle, battle)
};

struct HistoryData : BPLeader {};

struct BattleHistory : DataResponse<HistoryData> {};
struct LeaderBoardBP : BaseResponse {
  FIELD(std::vector<BPLeader>, data)
};

struct NetworkErrorLog {
  FIELD(QString, user_id)
  FIELD(QString, module_name)
  FIELD(QString, error)
};
