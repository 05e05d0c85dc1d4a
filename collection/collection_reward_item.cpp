#include "collection/collection_reward_item.h"

#include <QTime>

#include "engine/markup.h"
#include "shell/icons.h"
#include "shell/reward_text.h"

QString CollectionRewardItem::TitleOf(const CollectionRewardsRules& rule) {
  if (rule.rewards.empty()) return {};
  const CollectionRewards& reward = rule.rewards.front();
  if (reward.desc.isEmpty()) return RewardText(reward.count, reward.RewardType());
  return QString("%1 %2").arg(reward.count).arg(Markup::Escape(reward.desc.toUpper()));
}

void CollectionRewardItem::LoadCellData(const CollectionRewardsRules& rule, const GroupCounter& counter) {
  mRewardRules = rule;
  mRewardTitle = TitleOf(rule);
  mRewardDescription = Markup::Escape(rule.rule_desc);
  mRewardDescription2 = Markup::Escape(rule.rule_desc2);
  if (!rule.rewards.empty())
    mRewardIcon->SetSprite(Icons::GetRewardSprite(rule.rewards.front().RewardType()));
  state = counter.com_rule_ids.contains(rule.rule_id) ? Claimed
          : counter.rule_ids.contains(rule.rule_id)   ? Claimable
                                                      : Waiting;
  mRewardTimer.clear();
  Frames::Stop(countdown);
  if (state == Waiting && rule.CanShowTimer()) {
    // By the clock each time, so that it is right after a pause, too.
    countdown = Frames::Every(this, 1, [this] { CountDown(); });
    CountDown();
  }
  emit changed();
}

void CollectionRewardItem::CountDown() {
  const int left = mRewardRules.RemainingTime();
  const bool opensThen = mRewardRules.reward_on_end_date == 1;
  if (left > 0) {
    const bool isDays = left >= 24 * 3600;
    const QString time = isDays ? QString("%1 DAYS").arg(left / (24 * 3600) + 1)
                                : QTime::fromMSecsSinceStartOfDay(left * 1000).toString("HH:mm:ss");
    const char* what = !opensThen ? "EXPIRES IN" : isDays ? "AVAILABLE IN" : "ACTIVATES IN";
    mRewardTimer = QString("%1:\n<color=#000000FF>%2</color>").arg(what, time);
  } else {
    Frames::Stop(countdown);
    const bool hasRunOut = !mRewardTimer.isEmpty();
    mRewardTimer.clear();
    if (!opensThen)
      state = Expired;
    else if (hasRunOut)
      emit opened();
  }
  emit changed();
}
