/*
 * Loads achievements and quests and claims their rewards, using one configured address for each of
 * the two. The claims offer a retry and report only success or failure, so the new state of a list
 * has to be loaded separately.
 */
#include "api/calls/quest_calls.h"

#include "api/models/quest.h"

void QuestCalls::GetAchievementsList(Callback<bool, const std::vector<Achievement>&, bool> callback) {
  Get(Config().remoteConfigURLForAchievements)
      .NeverSetsClock()
      .Answer<AchievementData>(
          [callback](auto& reply) { callback(reply.success, reply.data.achievements, reply.timedOut); });
}

void QuestCalls::ClaimAchievement(const QString& achievement_id, const QString& tier_type,
                                  Callback<bool> callback) {
  Put(Config().remoteConfigURLForAchievements, "/{}/tier/{}/claim", achievement_id, tier_type)
      .NeverSetsClock()
      .OffersRetry(callback)
      .Answer(callback);
}

void QuestCalls::GetQuestList(Callback<bool, const std::vector<QuestData>&, bool> callback) {
  Get(Config().remoteConfigURLForQuest).NeverSetsClock().OffersNoUpdate().Answer(callback);
}

void QuestCalls::UpdateQuestClaim(const QString& questId, Callback<bool> callback) {
  // The claim is a GET request, so Changes() has to mark that it does more than read.
  Get(Config().remoteConfigURLForQuest, "/{}/claim", questId)
      .Changes()
      .NeverSetsClock()
      .OffersNoUpdate()
      .OffersRetry(callback)
      .Answer(callback);
}
