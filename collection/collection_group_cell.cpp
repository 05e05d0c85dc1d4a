#include "collection/collection_group_cell.h"

#include "api/server_clock.h"
#include "collection/card_view_panel.h"
#include "collection/collections_reward_popup.h"
#include "collection/unlock.h"
#include "engine/markup.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/leave.h"
#include "shell/play_sound_manager.h"

namespace {

QString HowToUnlock(const NewGroup& group) {
  const auto highlighted = [](const QString& text) {
    return QStringLiteral("<color=#FFDB2BFF>%1</color>").arg(Markup::Escape(text));
  };
  QString requirement;
  for (const QString& id : group.unlck_grps)
    if (const NewGroup* requiredGroup = GameManager::GetInstance()->Group(id);
        requiredGroup && requirement.isEmpty())
      requirement = QStringLiteral(" OF \"%1\"").arg(highlighted(requiredGroup->group_name));
  return QStringLiteral("COMPLETE %1%2 TO UNLOCK \"%3\"")
      .arg(highlighted(QStringLiteral("%1%").arg(group.unlck_pct)), requirement,
           highlighted(group.group_name));
}

bool IsOver(const CollectionRewardsRules& rule) {
  return rule.CanShowTimer() && ServerClock::SecondsUntil(rule.expires_at) < 0;
}

}  // namespace

CollectionGroupCell::Reward CollectionGroupCell::RewardOf(const NewGroup& group,
                                                          const GroupCounter& counter) {
  if (group.rules.empty()) return NoReward;
  if (counter.is_enabled == 1) return Claimable;
  const bool isAnyClaimed = !counter.com_rule_ids.isEmpty() && counter.is_claimed == 1;
  const bool isAllClaimed = isAnyClaimed && size_t(counter.com_rule_ids.size()) >= group.rules.size();
  if (!isAllClaimed && IsExpiring(group)) return NotEarned;
  if (isAnyClaimed) return Claimed;
  return std::ranges::all_of(group.rules, IsOver) ? Expired : NotEarned;
}

bool CollectionGroupCell::IsExpiring(const NewGroup& group) {
  return std::ranges::any_of(group.rules, [](auto& rule) { return rule.CanShowTimer() && !IsOver(rule); });
}

void CollectionGroupCell::Load(const NewGroup& group) {
  item = group;
  reward = IsUserInTutorial() ? NoReward : RewardOf(item, GameManager::GetInstance()->Counter(item._id));
  Show(item.group_name, item.abs_group_image_url, item.user_group_count, item.group_cards_count, Up);
}

void CollectionGroupCell::TapAction() {
  PlaySoundManager::PlaySound(ESoundEffect::collection_select);
  if (IsLocked()) return CanUnlock(item) ? Unlock(item) : Inform("UNLOCK TIP", HowToUnlock(item));
  const std::vector<NewCollection>& all = GameManager::GetInstance()->allCollections;
  const auto collection = std::ranges::find(all, item.collection_id, &NewCollection::_id);
  CardViewPanel::Open(item, collection == all.end() ? QString() : collection->collection_name);
}

void CollectionGroupCell::OnCollectionRewardClicked() { CollectionsRewardPopup::Open(item); }
