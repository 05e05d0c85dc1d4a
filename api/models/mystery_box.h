#pragma once
#include "api/models/granted_pack.h"
#include "api/models/request_body.h"
#include "api/models/reward.h"

struct MysteryBoxReEntryData {
  FIELD(int, no_of_entry)
  FIELD(int, coins)
};

struct MysteryBoxStatusData {
  FIELD(int, free_game)
  FIELD(int, can_rentry)
  FIELD(int, re_entry_coins)
  FIELD(qint64, free_game_time)
  FIELD(std::vector<MysteryBoxReEntryData>, rentryData)
};

struct MysteryPackReward {
  FIELD(QString, id)
  FIELD(QString, image_url)
  FIELD(QString, pack_name)
  FIELD(QString, pack_display_name)
  FIELD(int, pack_price)
  FIELD(QString, pack_type)
  FIELD(int, cnt)
};

// One of the four boxes on a level.
struct MysteryBasket : BaseReward {
  FIELD(int, level_no)
  FIELD(int, is_multi)
  FIELD(int, box_order)
  FIELD(QString, meta_id)
  FIELD(std::vector<MysteryPackReward>, item_list)
  FIELD(QString, image_url)
};

struct MysteryLevel {
  FIELD(int, level_no)
  FIELD(std::vector<MysteryBasket>, baskets)
  FIELD(int, type)
  FIELD(int, claimed)
  FIELD(int, is_user_got_fumble)
  FIELD(int, paid_for_fumble)
};

struct LastLevelData {
  FIELD(bool, is_fumble)
  FIELD(int, box_order)
};

struct MysteryGameData {
  FIELD(QString, u_id)
  FIELD(std::vector<MysteryLevel>, levels)
  FIELD(QString, _id)
  FIELD(int, day_number)
  FIELD(int, next_conquer_level)
  FIELD(bool, quit)
  FIELD(bool, paid)
  FIELD(int, total_coins_deducted)
  FIELD(std::vector<MysteryBasket>, rewards)
  FIELD(int, total_coins_rewarded)
  FIELD(qint64, next_free_game)
  FIELD(int, claimed)
  FIELD(int, no_of_entrys)
  FIELD(int, free_game_played)
  FIELD(int, current_level)
  FIELD(int, is_user_got_fumble)
  FIELD(int, paid_for_fumble)
  FIELD(int, last_level_claimed)
  FIELD(std::vector<LastLevelData>, last_level_data)
  FIELD(QString, game_id)
  FIELD(int, is_free_game)
  FIELD(int, game_price)
  FIELD(qint64, mb_end_time)
};

struct MysteryBoxJackpotRewardsData {
  FIELD(QString, type)
  FIELD(int, cnt)
  FIELD(std::vector<MysteryPackReward>, item_list)

  CommonRewardType RewardType() const;
};

struct MysteryLevelAttributes {
  FIELD(int, level_no)
  FIELD(int, order)  // number of the box that the user chose, from 1 to 4
  FIELD(QString, game_id)
  FIELD(QString, user_id)
};

struct MysteryLevelBody : RequestBody<MysteryLevelAttributes> {};

// The user's decision after opening a box that contains a foul: continue the game (`re_entry` is 1) or give
// up.
struct MysteryUpdateAttributes {
  FIELD(QString, game_id)
  FIELD(QString, user_id)
  FIELD(int, level_no)
  FIELD(int, is_free)
  FIELD(std::vector<MysteryBasket>, rewards)
  FIELD(int, max_level, 50)
  FIELD(int, conquered)
  FIELD(int, re_entry)
  FIELD(QString, reward_type)
};

struct MysteryUpdateBody : RequestBody<MysteryUpdateAttributes> {};

struct MysteryBoxPack {
  FIELD(std::vector<Card>, cards)
};

// The packs that the user won in a mini-game.
struct MysteryBoxClaimData {
  FIELD(std::vector<MysteryBoxPack>, pack)
};
