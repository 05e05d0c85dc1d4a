/*
 * Declares two pairs of calls, one that lists achievements and claims their tiers and one that
 * lists and claims quests, with each result delivered through a callback.
 */
#pragma once
#include "api/server_calls.h"

struct Achievement;
struct QuestData;

// Calls for daily quests, achievements and their rewards.
class QuestCalls : protected ServerCalls {
 public:
  void GetAchievementsList(Callback<bool, const std::vector<Achievement>&, bool> callback);
  void ClaimAchievement(const QString& achievement_id, const QString& tier_type, Callback<bool> callback);
  void GetQuestList(Callback<bool, const std::vector<QuestData>&, bool> callback);
  void UpdateQuestClaim(const QString& questId, Callback<bool> callback);
};
