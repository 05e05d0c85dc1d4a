#include "home/quest_main_view.h"

#include "api/api_handler.h"
#include "home/add_rewards_to_score.h"
#include "shell/analytics_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/navigation/scene_handler.h"

namespace {

void AddRewards(const QuestData& quest) {
  AnalyticsManager::FireAnalyticsEvent("Quest",
                                       {{"ActivityType", quest.activity}, {"Quest_Name", quest.name}});
  AddRewardsToScore(quest.reward_settings, "Quest");
  for (const QuestReward& reward : quest.reward_settings) {
    const CommonRewardType kind = reward.RewardType();
    if (kind == CommonRewardType::Pack || kind == CommonRewardType::Box)
      Inform("INFORMATION", "Your rewards are added to your inventory");
  }
}

}  // namespace

void QuestMainView::OnFirstActive() {
  quests.fetch = [this](const auto& page) {
    const auto answer = [page](bool success, const std::vector<QuestData>& all) {
      page.Answer(success, all, false);
    };
    APIHandler::GetInstance()->GetQuestList({this, answer});
  };
  // Unlike the ID, the name doesn't change every day, so the list keeps its scroll position.
  quests.key = [](const QuestData& quest) { return quest.name; };
  quests.Show(questTable, [this](QuestCell* cell, QuestData& quest) { cell->SetView(quest, this); });
  quests.Restart();
  AnalyticsManager::FirePage("Daily Quest");
  AnalyticsManager::FireActivity("Quest");
}

void QuestMainView::Claim(const QuestData& quest) {
  GameManager* game = GameManager::GetInstance();
  const auto claimed = [quest, view = QPointer(this)](bool success) {
    if (success) {
      AddRewards(quest);
      if (view) view->MarkClaimed(quest.quest_id);
      return;
    }
    if (view) view->quests.Restart();
  };
  // The app owns the callback, so that the rewards are added even if the user has left this screen.
  APIHandler::GetInstance()->UpdateQuestClaim(quest.quest_id, WithScreenBlocked(game, claimed));
}

void QuestMainView::ReloadQuests() {
  if (!quests.IsFetching()) quests.Restart();
}

void QuestMainView::MarkClaimed(const QString& questId) {
  const auto quest = std::ranges::find(quests.items, questId, &QuestData::quest_id);
  if (quest == quests.items.end()) return;
  quest->claimed = true;
  quests.Refresh();
  if (const TableViewCell* row = questTable->CellAt(int(quest - quests.items.begin())))
    CoinsMovingAnimation::Play(row);
  // A quest from an earlier day is now replaced with the next one that the user has completed, or with
  // today's.
  if (quest->Is_Expired()) Frames::After(this, 1.5, [this] { ReloadQuests(); });
}
