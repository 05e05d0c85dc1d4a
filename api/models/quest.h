#pragma once
#include "api/models/reward.h"

enum class QuestType {
  TradeParticipate,
  MyTrade,
  PackBattle,
  Contest,
  CardHunter,
  MysteryBox,
  SpinWheel,
  Pack,
  Box,
  Cards,
  Auction
};

struct QuestData {
  FIELD(QString, _id)
  FIELD(QString, quest_id)
  FIELD(QString, activity)
  FIELD(int, activity_count)
  FIELD(int, u_activity_count)  // how many times the user has done the activity
  FIELD(qint64, e_date)         // when the quest ends, in milliseconds since 1970
  FIELD(bool, claimed)
  FIELD(bool, enabled)
  FIELD(QString, name)
  FIELD(QString, quest_desc)
  FIELD(QString, activity_desc)
  FIELD(std::vector<QuestReward>, reward_settings)
  FIELD(qint64, s_date)

  bool Is_Expired() const;
  QuestType Type() const;
};

struct AchievementTier {
  FIELD(QString, tier_type)  // "bronze", "silver", "gold", "platinum" or "diamond"
  FIELD(int, u_activity_count)
  FIELD(int, activity_count)
  FIELD(bool, claimed)
  FIELD(bool, enabled)
  FIELD(QString, name)
  FIELD(QString, desc)
  FIELD(std::vector<QuestReward>, reward_settings)
};

struct Achievement {
  FIELD(QString, _id)
  FIELD(QString, achievement_id)
  FIELD(QString, activity)
  FIELD(std::vector<AchievementTier>, tiers)
  FIELD(QString, name)
};

struct AchievementData {
  FIELD(std::vector<Achievement>, achievements)
};
