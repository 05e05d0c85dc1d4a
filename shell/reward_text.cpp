#include "shell/reward_text.h"

QString RewardText(int count, CommonRewardType kind) {
  const RewardKind* known = RewardKind::Find(kind);
  return known && known->one ? QString("%1 %2").arg(count).arg(count > 1 ? known->many : known->one)
                             : QString();
}
