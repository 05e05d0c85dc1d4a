#pragma once
#include "api/record.h"

// The types of rewards, and other things that the app shows with a number and an icon.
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

// The names and the picture of a type of reward. To add a type, add a row in reward.cpp and a case in
// gameserver/ledger.cpp.
struct RewardKind {
  CommonRewardType type;
  const char* serverName;  // the server's name for this type
  const char* picture;
  // Singular and plural, such as "COIN" and "COINS". nullptr if the type isn't shown with a number.
  const char *one = nullptr, *many = nullptr;

  // These functions return nullptr if the server never awards this type, or if the name is unknown.
  static const RewardKind* Find(CommonRewardType type);
  static const RewardKind* Find(const QString& word);  // ignores upper and lower case
};

// Converts the server's name for a reward type, ignoring upper and lower case. Returns Coins if the name is
// unknown, or if it means the `excluded` type, which is invalid for this kind of reward.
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

// A part of a deal in the store.
struct DealsReward : BaseReward {
  FIELD(int, no_of_packs)
  FIELD(int, no_of_boxes)
  FIELD(int, no_of_coins)
  FIELD(int, b_cvrs)
  FIELD(int, i_cvrs)
};
