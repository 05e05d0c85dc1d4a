#include "home/quest_cell.h"

#include "engine/markup.h"
#include "home/quest_main_view.h"
#include "home/quest_pop_up.h"
#include "shell/deep_link_manager.h"
#include "shell/game_manager.h"
#include "shell/time_left.h"

namespace {

// What the deep links call the place where such a quest is fulfilled.
QString TargetOf(QuestType type) {
  switch (type) {
    case QuestType::TradeParticipate:
      return "trade_Create";
    case QuestType::MyTrade:
      return "myTrades";
    case QuestType::PackBattle:
      return "packBattle";
    case QuestType::Contest:
      return "contest";
    case QuestType::CardHunter:
      return "cardHunter";
    case QuestType::MysteryBox:
      return "mysteryBox";
    case QuestType::SpinWheel:
      return "spin_wheel";
    case QuestType::Pack:
      return "store_packs";
    case QuestType::Box:
      return "store_boxes";
    case QuestType::Cards:
      return "collection";
    case QuestType::Auction:
      return "auction_All";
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
  icon->SetSprite(Icons::GetModuleSprite(quest.activity.toLower()));
  SetValues();
}

void QuestCell::SetValues() {
  state = quest_data.claimed        ? Claimed
          : quest_data.enabled      ? Completed
          : quest_data.Is_Expired() ? Expired
                                    : Running;
  isGoButtonActive = state == Running && quest_data.u_activity_count < quest_data.activity_count;
  countdown.Stop();
  const auto count = [this](qint64 left) {
    if (!left) return SetValues();
    timerText = TimeLeft(left - 1);
    emit changed();
  };
  if (state == Running) countdown.Begin(quest_data.e_date / 1000 + 1, {this, count});
  emit changed();
}

void QuestCell::TapAction() {
  if (!isGoButtonActive) return;
  Others payload;
  payload.t = TargetOf(quest_data.Type());
  GameManager::GetInstance()->deepLinkManager->SwitchScreen(payload);
}

void QuestCell::ClaimButtonAction() {
  if (state == Completed) questMainView->Claim(quest_data);
}

void QuestCell::ShowInfoPopUp() { QuestPopUp::Open(quest_data, icon->GetSprite()); }
