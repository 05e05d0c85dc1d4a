#include "collection/collections_reward_popup.h"

#include "api/api_handler.h"
#include "collection/collection_reward_item.h"
#include "collection/completion_celebration.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "store/box.h"

namespace {

void GiveReward(const NewGroup& group, const CollectionRewardsRules& rule) {
  if (rule.rewards.empty()) return;
  GameManager* game = GameManager::GetInstance();
  const CollectionRewards& reward = rule.rewards.front();
  switch (const CommonRewardType kind = reward.RewardType()) {
    case CommonRewardType::XP:
    case CommonRewardType::Coins:
      game->dataHandler->AddLocalUserScore(kind, reward.count, "COLLECTIONS");
      return CompletionCelebration::Open(group, reward,
                                         QString("%1 %2 HAVE BEEN CLAIMED SUCCESSFULLY")
                                             .arg(reward.count)
                                             .arg(kind == CommonRewardType::XP ? "XP" : "COINS"));
    case CommonRewardType::Pack:
    case CommonRewardType::Box:
    case CommonRewardType::HardCovers:
    case CommonRewardType::Sleeves:
    case CommonRewardType::Cards:
      return Box::OpenReward(reward, CollectionRewardItem::TitleOf(rule),
                             {game, [game] { game->OnNewCards(); }});
    default:
      break;
  }
}

}  // namespace

void CollectionsRewardPopup::Open(const NewGroup& group) {
  auto* view = PopUpView::Open<CollectionsRewardPopup>("Prefabs/Album/CollectionsRewardPopup");
  if (!view) return;
  view->group = group;
  view->SetRewardsData();
  GameManager::GetInstance()->OnCounterPercentage.Listen({view, [view] { view->SetRewardsData(); }});
}

void CollectionsRewardPopup::SetRewardsData() {
  GameManager* game = GameManager::GetInstance();
  for (QQuickItem* row : mRewardsScroll->childItems()) Destroy(row);
  for (const CollectionRewardsRules& rule : group.rules) {
    auto* row = Templates::Create<CollectionRewardItem>("Prefabs/Album/CollectionRewardItem", mRewardsScroll);
    if (!row) return;
    row->LoadCellData(rule, game->Counter(group._id));
    connect(row, &CollectionRewardItem::claimed, this, [this, rule] { Claim(rule); });
    connect(row, &CollectionRewardItem::becameAvailable, game, [game] { game->ReloadCounts(); });
  }
}

void CollectionsRewardPopup::Claim(const CollectionRewardsRules& rule) {
  const auto answered = [this, rule](bool success) {
    GameManager::GetInstance()->ReloadCounts();
    if (!success) return;
    Destroy(this);
    GiveReward(group, rule);
  };
  APIHandler::GetInstance()->ClaimSubCollectionCompletionReward(group._id, rule.rule_id,
                                                                WithScreenBlocked(this, answered));
}
