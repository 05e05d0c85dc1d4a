#include "api/models/reward.h"

#include <algorithm>

static constexpr RewardKind kKinds[] = {
    {CommonRewardType::XP, "xp", "XP", "XP", "XP"},
    {CommonRewardType::Coins, "coins", "Coin", "COIN", "COINS"},
    {CommonRewardType::Pack, "packs", "Pack", "PACK", "PACKS"},
    {CommonRewardType::Box, "boxes", "Box", "BOX", "BOXES"},
    {CommonRewardType::HardCovers, "hard_covers", "HardCover", "HARD COVER", "HARD COVERS"},
    {CommonRewardType::Sleeves, "sleeves", "Covers", "SLEEVE", "SLEEVES"},
    {CommonRewardType::Cards, "cards", "Card", "CARD", "CARDS"},
    {CommonRewardType::Fumble, "burst", "Fumble"},
    {CommonRewardType::VIP, "vip", "VIP"},
    {CommonRewardType::PhysicalBox, "physical_box", "Box"},
    {CommonRewardType::FreeSpin, "free_spin", "Spin", "FREE SPIN", "FREE SPINS"},
};

const RewardKind* RewardKind::Find(const QString& word) {
  const auto kind = std::ranges::find(kKinds, word.toLower(), &RewardKind::serverName);
  return kind == std::end(kKinds) ? nullptr : kind;
}

const RewardKind* RewardKind::Find(CommonRewardType type) {
  const auto kind = std::ranges::find(kKinds, type, &RewardKind::type);
  return kind == std::end(kKinds) ? nullptr : kind;
}

CommonRewardType RewardTypeOf(const QString& word, CommonRewardType excluded) {
  const RewardKind* kind = RewardKind::Find(word);
  if (!kind && !word.isEmpty()) qWarning("Unknown reward type %s, showing coins instead", qPrintable(word));
  return kind && kind->type != excluded ? kind->type : CommonRewardType::Coins;
}
