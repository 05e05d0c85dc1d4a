#include "api/models/reward.h"

#include <QHash>

CommonRewardType RewardTypeOf(const QString& word) {
  static const QHash<QString, CommonRewardType> types = {
      {"xp", CommonRewardType::XP},
      {"coins", CommonRewardType::Coins},
      {"packs", CommonRewardType::Pack},
      {"boxes", CommonRewardType::Box},
      {"hard_covers", CommonRewardType::HardCovers},
      {"sleeves", CommonRewardType::Sleeves},
      {"burst", CommonRewardType::Fumble},
      {"vip", CommonRewardType::VIP},
      {"physical_box", CommonRewardType::PhysicalBox},
      {"free_spin", CommonRewardType::FreeSpin},
  };
  return types.value(word.toLower(), CommonRewardType::Coins);
}
