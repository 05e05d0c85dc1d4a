#include "shell/icons.h"

#include <QHash>

#include "api/home_module.h"
#include "shell/ui/resource_pictures.h"

Sprite Icons::GetRewardSprite(CommonRewardType kind) {
  const RewardKind* known = RewardKind::Find(kind);
  return known ? Sprite::FromResource(QString("Images/RewardIcons/%1_Reward").arg(known->picture)) : Sprite();
}

Sprite Icons::GetRewardSprite(int placeholder) {
  if (placeholder == 0) return GetRewardSprite(CommonRewardType::Pack);
  return placeholder == 1 ? GetRewardSprite(CommonRewardType::Cards) : Sprite();
}

Sprite Icons::GetModuleSprite(const QString& activity) {
  static const QHash<QString, QString> names = [] {
    QHash<QString, QString> all;
    const std::pair<QString, QStringList> groups[] = {
        {ModulePicture(HomeModule::CardHunter), {"card_hunter"}},
        {"Images/Activities/Friends", {"friends"}},
        {ModulePicture(HomeModule::Trading),
         {"trade_complete", "direct_trade_participate", "direct_trade_complete", "open_trade_participate",
          "open_trade_complete", "trade_match_participate", "trade_match_complete", "auction_create",
          "auction_complete"}},
        {ModulePicture(HomeModule::PackWars), {"pack_battle", "battle_participate"}},
        {"Images/RewardIcons/Spin_Reward", {"spin_wheel", "spin_wheel_vip"}},
        {ModulePicture(HomeModule::Quests), {"quests"}},
        {ModulePicture(HomeModule::MysteryBox), {"mystery_box_count", "mystery_box_jackpots_count"}},
        {"Images/RewardIcons/Pack_Reward", {"pack"}},
        {"Images/Activities/SubCollection", {"sub_collection_complete"}},
        {"Images/Activities/FotlPack", {"fotl_pack"}},
        {ModulePicture(HomeModule::Contests),
         {"contest_free_count", "contest_paid_count", "contest_vip_count", "contest_total_count"}},
        {"Images/RewardIcons/Box_Reward", {"box"}},
        {"Images/Activities/Team", {"by_team"}}};
    for (const auto& [picture, words] : groups)
      for (const QString& word : words) all[word] = picture;
    return all;
  }();
  const QString name = names.value(activity);
  return name.isEmpty() ? Sprite() : Sprite::FromResource(name);
}
