#include "packwars/battle_summery_pop_up_view.h"

#include "api/me.h"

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
    // In a draw the user finds his own card in the winner's place.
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

void BattleSummeryPopUpView::Open(const WarDetails&, bool, Callback<bool>) {
  PopUpView::Open<BattleSummeryPopUpView>("Prefabs/Views/BattlePopUp");
}
