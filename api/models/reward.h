#pragma once
#include "api/record.h"

// All that can be won, granted or counted.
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

// What there is to say of a kind. A new one needs a row in reward.cpp, and its case in gameserver/ledger.cpp.
struct RewardKind {
  CommonRewardType type;
  const char* word;  // the server's
  const char* picture;
  const char *one = nullptr, *many = nullptr;  // "COIN", "COINS"; none for what isn't counted by its name

  // None for what the server never gives, and for a word that is new to us.
  static const RewardKind* Find(CommonRewardType type);
  static const RewardKind* Find(const QString& word);  // in any letter case
};

// The kind that a word of the server stands for, in any letter case. Coins for a word that is new to us, and
// for the one kind that the asking family of rewards doesn't have.
CommonRewardType RewardTypeOf(const QString& word, CommonRewardType notHere);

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

// What a deal brings beside its money's worth.
struct DealsReward : BaseReward {
  FIELD(int, no_of_packs)
  FIELD(int, no_of_boxes)
  FIELD(int, no_of_coins)
  FIELD(int, b_cvrs)
  FIELD(int, i_cvrs)
};
