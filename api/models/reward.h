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

// The kind that a word of the server stands for, in any letter case; coins for a word that is new to us.
CommonRewardType RewardTypeOf(const QString& word);

struct BaseReward {
  FIELD(QString, typ)
  FIELD(int, cnt)

  CommonRewardType RewardType() const { return RewardTypeOf(typ); }
};

struct Reward {
  FIELD(int, value)
  FIELD(QString, type)
  FIELD(int, count)
  FIELD(QString, meta_id)
};
