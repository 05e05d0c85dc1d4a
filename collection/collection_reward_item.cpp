#include "collection/collection_reward_item.h"

#include "engine/markup.h"
#include "shell/format_time.h"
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
                                                      : Unavailable;
  mRewardTimer.clear();
  countdown.Stop();
  if (state == Unavailable && rule.CanShowTimer())
    countdown.Begin(rule.expires_at, {this, [this](qint64 secondsLeft) { CountDown(secondsLeft); }});
  emit changed();
}

void CollectionRewardItem::CountDown(qint64 secondsLeft) {
  const bool isClaimableAtEnd = mRewardRules.reward_on_end_date == 1;
  if (secondsLeft > 0) {
    const char* label = !isClaimableAtEnd      ? "EXPIRES IN"
                        : secondsLeft >= 86400 ? "AVAILABLE IN"
                                               : "ACTIVATES IN";
    mRewardTimer = QString("%1:\n<color=#000000FF>%2</color>").arg(label, FormatDaysRoundedUp(secondsLeft));
  } else {
    const bool wasCountingDown = !mRewardTimer.isEmpty();
    mRewardTimer.clear();
    if (!isClaimableAtEnd)
      state = Expired;
    else if (wasCountingDown)
      emit becameAvailable();
  }
  emit changed();
}
