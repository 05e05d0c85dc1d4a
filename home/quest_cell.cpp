#include "home/quest_cell.h"

#include "engine/markup.h"
#include "home/quest_main_view.h"
#include "home/quest_pop_up.h"
#include "home/quest_pop_up_reward.h"
#include "shell/deep_link_manager.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"

namespace {

struct Destination {
  const char* target;  // a deep link
  QuestCell::Place place;
};

// Returns where the user can complete a quest of this type.
Destination DestinationOf(QuestType type) {
  switch (type) {
    case QuestType::TradeParticipate:
      return {"trade_Create", QuestCell::Trading};
    case QuestType::MyTrade:
      return {"myTrades", QuestCell::Trading};
    case QuestType::PackBattle:
      return {"packBattle", QuestCell::PackWars};
    case QuestType::Contest:
      return {"contest", QuestCell::Contests};
    case QuestType::CardHunter:
      return {"cardHunter", QuestCell::CardHunter};
    case QuestType::MysteryBox:
      return {"mysteryBox", QuestCell::MysteryBox};
    case QuestType::SpinWheel:
      return {"spin_wheel", QuestCell::PrizeWheel};
    case QuestType::Pack:
      return {"store_packs", QuestCell::Store};
    case QuestType::Box:
      return {"store_boxes", QuestCell::Store};
    case QuestType::Cards:
      return {"collection", QuestCell::Album};
    case QuestType::Auction:
      return {"auction_All", QuestCell::Auctions};
  }
  return {};
}

}  // namespace

void QuestCell::SetView(const QuestData& quest, QuestMainView* view) {
  quest_data = quest;
  questMainView = view;
  titleText = Markup::Escape(quest.name.toUpper());
  descriptionText = Markup::Escape(quest.quest_desc.toUpper());
  const int done = qMin(quest.u_activity_count, quest.activity_count);
  countText = QString("%1/%2").arg(done).arg(quest.activity_count);
  progress = quest.activity_count > 0 ? double(done) / quest.activity_count : 1;
  steps = quest.activity_count;
  place = DestinationOf(quest.Type()).place;
  ShowPrize();
  SetValues();
}

// Nearly every quest gives XP, so any other reward is shown as the main prize instead.
void QuestCell::ShowPrize() {
  std::vector<QuestReward> rewards = quest_data.reward_settings;
  std::ranges::stable_partition(
      rewards, [](const QuestReward& reward) { return reward.RewardType() != CommonRewardType::XP; });
  QStringList texts;
  for (const QuestReward& reward : rewards) texts << QuestPopUpReward::TextOf(reward);
  prizeText = texts.value(0);
  otherRewardsText = texts.mid(1).join(", ");
  const CommonRewardType kind = rewards.empty() ? CommonRewardType::XP : rewards.front().RewardType();
  prizeKind = kind == CommonRewardType::Coins ? "coins" : kind == CommonRewardType::Pack ? "pack" : "";
  icon->SetSprite(Icons::GetRewardSprite(kind));
}

void QuestCell::SetValues() {
  state = quest_data.claimed        ? Claimed
          : quest_data.enabled      ? Completed
          : quest_data.Is_Expired() ? Expired
                                    : Running;
  isGoButtonActive = state == Running && quest_data.u_activity_count < quest_data.activity_count;
  countdown.Stop();
  const auto count = [this](qint64 left) {
    if (!left) {
      SetValues();
      return questMainView->ReloadQuests();
    }
    timerText = FormatDaysAndHours(left - 1);
    emit changed();
  };
  if (!quest_data.Is_Expired()) countdown.Begin(quest_data.e_date / 1000 + 1, {this, count});
  emit changed();
}

void QuestCell::TapAction() {
  if (!isGoButtonActive) return;
  Others payload;
  payload.t = DestinationOf(quest_data.Type()).target;
  GameManager::GetInstance()->deepLinkManager->SwitchScreen(payload);
}

void QuestCell::ClaimButtonAction() {
  if (state == Completed) questMainView->Claim(quest_data);
}

void QuestCell::ShowInfoPopUp() {
  QuestPopUp::Open(quest_data, Icons::GetModuleSprite(quest_data.activity.toLower()));
}
