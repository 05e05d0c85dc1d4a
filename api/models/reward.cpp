#include "api/models/reward.h"

#include <QHash>

CommonRewardType RewardTypeOf(const QString& word, CommonRewardType notHere) {
  static const QHash<QString, CommonRewardType> types = {
      {"xp", CommonRewardType::XP},
      {"coins", CommonRewardType::Coins},
      {"packs", CommonRewardType::Pack},
      {"boxes", CommonRewardType::Box},
      {"hard_covers", CommonRewardType::HardCovers},
      {"sleeves", CommonRewardType::Sleeves},
      {"cards", CommonRewardType::Cards},
      {"burst", CommonRewardType::Fumble},
      {"vip", CommonRewardType::VIP},
      {"physical_box", CommonRewardType::PhysicalBox},
      {"free_spin", CommonRewardType::FreeSpin},
  };
  const CommonRewardType type = types.value(word.toLower(), CommonRewardType::Coins);
  return type == notHere ? CommonRewardType::Coins : type;
}
