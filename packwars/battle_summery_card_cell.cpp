#include "packwars/battle_summery_card_cell.h"

#include "shell/play_sound_manager.h"

void BattleSummeryCardCell::Load(const TurnDetails& round, bool isMine) {
  cardDetails_ = round;
  cards->Load(isMine ? round.playerCard : round.opponentCard);
  if (!IsDrawn()) cards->beatenCard->Show(isMine ? round.opponentCard : round.playerCard, false);
  cards->SetCardState(IsDrawn() ? PackwarUserCardCell::Drawn : PackwarUserCardCell::Won);
  emit changed();
}

void BattleSummeryCardCell::OnTapAction() {
  PlaySoundManager::PlaySound(ESoundEffect::store_card_flip);
  isFlipped_ = !isFlipped_;
  emit changed();
}

QStringList BattleSummeryCardCell::Parameters() const {
  return {NameOf(cardDetails_.parameter_1), NameOf(cardDetails_.parameter_2)};
}

QList<int> BattleSummeryCardCell::PlayerValues() const {
  return {cardDetails_.player_value1, cardDetails_.player_value2, cardDetails_.PlayerSum()};
}

QList<int> BattleSummeryCardCell::OpponentValues() const {
  return {cardDetails_.opponent_value1, cardDetails_.opponent_value2, cardDetails_.OpponentSum()};
}
