#include "api/models/quest.h"

#include <QHash>

#include "api/server_clock.h"

bool QuestData::Is_Expired() const { return ServerClock::SecondsUntil(e_date / 1000) < 0; }

QuestType QuestData::Type() const {
  static const QHash<QString, QuestType> types = {
      {"direct_trade_complete", QuestType::MyTrade},
      {"open_trade_complete", QuestType::MyTrade},
      {"trade_match_complete", QuestType::MyTrade},
      {"pack_battle", QuestType::PackBattle},
      {"battle_participate", QuestType::PackBattle},
      {"contest_paid_count", QuestType::Contest},
      {"contest_free_count", QuestType::Contest},
      {"contest_total_count", QuestType::Contest},
      {"contest_vip_count", QuestType::Contest},
      {"card_hunter", QuestType::CardHunter},
      {"mystery_box_count", QuestType::MysteryBox},
      {"mystery_box_jackpots_count", QuestType::MysteryBox},
      {"spin_wheel", QuestType::SpinWheel},
      {"spin_wheel_vip", QuestType::SpinWheel},
      {"pack", QuestType::Pack},
      {"box", QuestType::Box},
      {"by_team", QuestType::Cards},
      {"auction_create", QuestType::Auction},
      {"auction_complete", QuestType::Auction},
  };
  return types.value(activity, QuestType::TradeParticipate);
}
