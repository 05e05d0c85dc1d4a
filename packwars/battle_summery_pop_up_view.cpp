#include "packwars/battle_summery_pop_up_view.h"

#include "api/me.h"
#include "shell/analytics_manager.h"
#include "shell/engagement_service.h"
#include "shell/play_sound_manager.h"

WarDetails WarDetailsOf(const BattleInfo& battle) {
  WarDetails details;
  for (const CardsDistributed& played : battle.cards_distributed) {
    TurnDetails& round = details.rounds.emplace_back();
    round.gameStatus = played.wid == "0"            ? EBattleStatus::Draw
                       : played.wid == Me().user_id ? EBattleStatus::Won
                                                    : EBattleStatus::Loss;
    const auto parameter = [](const QString& name) {
      return name.isEmpty() ? ECardParameter::speed : ParameterOf(name);
    };
    round.parameter_1 = parameter(played.aone);
    round.parameter_2 = parameter(played.atwo);
    // After a tie, the server returns the user's own card in the fields for the winner's card.
    const bool isLost = round.gameStatus == EBattleStatus::Loss;
    Card &winner = isLost ? round.opponentCard : round.playerCard,
         &loser = isLost ? round.playerCard : round.opponentCard;
    winner.card_id = played.w_cid;
    winner.thumb_image_url = played.w_cim;
    loser.card_id = played.l_cid;
    loser.thumb_image_url = played.l_cim;
    round.player_value1 = isLost ? played.l_aone_v : played.w_aone_v;
    round.player_value2 = isLost ? played.l_atwo_v : played.w_atwo_v;
    round.opponent_value1 = isLost ? played.w_aone_v : played.l_aone_v;
    round.opponent_value2 = isLost ? played.w_atwo_v : played.l_atwo_v;
  }
  return details;
}

void BattleSummeryPopUpView::Open(const WarDetails& details, bool canPlayAgain, Callback<bool> closed) {
  auto* view = PopUpView::Open<BattleSummeryPopUpView>("Prefabs/Views/BattlePopUp");
  if (!view) return closed(false);
  view->warDetails_ = details;
  view->canPlayAgain_ = canPlayAgain;
  view->closed_ = closed;
  emit view->changed();
  view->FireAnalytics();
}

int BattleSummeryPopUpView::Outcome() const {
  return warDetails_.Count(EBattleStatus::Won) - warDetails_.Count(EBattleStatus::Loss);
}

QString BattleSummeryPopUpView::GetTitle() const {
  return Outcome() > 0   ? "BATTLE SUMMARY - YOU WON"
         : Outcome() < 0 ? "BATTLE SUMMARY - YOU LOST"
                         : "BATTLE SUMMARY - GAME DRAWN";
}

QList<int> BattleSummeryPopUpView::RoundsExcept(EBattleStatus other) const {
  QList<int> rounds;
  for (int i = 0; i < int(warDetails_.rounds.size()); ++i)
    if (warDetails_.rounds[i].gameStatus != other) rounds << i;
  return rounds;
}

// Returns the lost and tied rounds. If the user hasn't lost any, returns an empty list instead, which hides
// the opponent's side.
QList<int> BattleSummeryPopUpView::Lost() const {
  return warDetails_.Count(EBattleStatus::Loss) ? RoundsExcept(EBattleStatus::Won) : QList<int>();
}

void BattleSummeryPopUpView::LoadCell(BattleSummeryCardCell* cell, int round, bool isMine) const {
  cell->Load(warDetails_.rounds.at(round), isMine);
}

void BattleSummeryPopUpView::PlayOutcomeSound() const {
  if (Outcome()) PlaySoundManager::PlaySound(Outcome() > 0 ? "battlepack_win" : "battlepack_lose");
}

void BattleSummeryPopUpView::FireAnalytics() const {
  const QString status = Outcome() > 0 ? "Won" : Outcome() < 0 ? "Lost" : "Draw";
  AnalyticsManager::FireAnalyticsEvent("PackBattleCompletion",
                                       {{"PlayedWith", "BOT"}, {"UserStatus", status}});
  EngagementService::Send("install", "Pack_Battle", {{"af_status", status}});
  AnalyticsManager::FireActivity("PackBattle_Summary");
  AnalyticsManager::FirePage("PackBattleSummary");
}

void BattleSummeryPopUpView::Close(bool playAgain) {
  Destroy(this);
  std::exchange(closed_, {})(playAgain);
}
