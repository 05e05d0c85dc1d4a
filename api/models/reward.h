#pragma once
#include "api/record.h"

// The types of rewards, plus other values that are part of the user's score, such as the level.
enum class CommonRewardType {
  XP,
  Coins,
  Pack,
  Box,
  HardCovers,
  Sleeves,
  Level,
  Trades,
  Cards,
  Fumble,
  VIP,
  PhysicalBox,
  FreeSpin
};

// The names and picture of a reward type. To add a type, add a row in reward.cpp and a case in
// gameserver/ledger.cpp.
struct RewardKind {
  CommonRewardType type;
  const char* serverName;  // such as "hard_covers"
  const char* picture;
  // Singular and plural, such as "COIN" and "COINS"; nullptr if the type isn't shown with a number.
  const char *one = nullptr, *many = nullptr;

  // Returns nullptr if the server never awards this type.
  static const RewardKind* Find(CommonRewardType type);
  // Finds a reward type by its server name, ignoring case. Returns nullptr if the name is unknown.
  static const RewardKind* Find(const QString& word);
};

// Looks up a reward type by its server name, ignoring case. Returns Coins if the name is unknown, or if the
// caller doesn't support the type (`excluded`).
CommonRewardType RewardTypeOf(const QString& word, CommonRewardType excluded);

struct Reward {
  FIELD(int, value)
  FIELD(QString, type)
  FIELD(int, count)
  FIELD(QString, meta_id)

  CommonRewardType RewardType() const { return RewardTypeOf(type, CommonRewardType::Fumble); }
};

struct QuestReward {
  FIELD(QString, img_url)
  FIELD(QString, desc)
  FIELD(int, count)
  FIELD(QString, type)

  CommonRewardType RewardType() const { return RewardTypeOf(type, CommonRewardType::Cards); }
};

struct BaseReward {
  FIELD(QString, typ)
  FIELD(int, cnt)

  CommonRewardType RewardType() const { return RewardTypeOf(typ, CommonRewardType::Cards); }
};

// An item in a store deal.
struct DealsReward : BaseReward {
  FIELD(int, no_of_packs)
  FIELD(int, no_of_boxes)
  FIELD(int, no_of_coins)
  FIELD(int, b_cvrs)
  FIELD(int, i_cvrs)
};
