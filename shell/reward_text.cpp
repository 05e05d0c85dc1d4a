#include "shell/reward_text.h"

#include <QHash>

QString RewardText(int count, CommonRewardType kind) {
  static const QHash<CommonRewardType, std::pair<const char*, const char*>> words = {
      {CommonRewardType::XP, {"XP", "XP"}},
      {CommonRewardType::Coins, {"COIN", "COINS"}},
      {CommonRewardType::Pack, {"PACK", "PACKS"}},
      {CommonRewardType::Box, {"BOX", "BOXES"}},
      {CommonRewardType::HardCovers, {"HARD COVER", "HARD COVERS"}},
      {CommonRewardType::Sleeves, {"SLEEVE", "SLEEVES"}},
      {CommonRewardType::Cards, {"CARD", "CARDS"}},
      {CommonRewardType::FreeSpin, {"FREE SPIN", "FREE SPINS"}},
  };
  const auto word = words.constFind(kind);
  return word == words.cend() ? QString()
                              : QString("%1 %2").arg(count).arg(count > 1 ? word->second : word->first);
}
