#include "packwars/running_view_panel.h"

#include "api/me.h"
#include "engine/environment.h"
#include "engine/markup.h"
#include "shell/play_sound_manager.h"
#include "shell/sounds.h"

static constexpr char kBattleMusic[] = "battle_music", kTick[] = "timer_tick";

// ---- State

RunningViewPanel::RoundState RunningViewPanel::GetRoundState() const {
  const Battle* battle = CurrentBattle();
  if (!battle) return OpponentsTurn;
  if (battle->GetPhase() == Battle::Phase::Recording) return BothPlayed;
  if (battle->GetPhase() == Battle::Phase::Result || battle->GetPhase() == Battle::Phase::Over)
    return Decided;
  return battle->IsMyTurn() ? MyTurn : OpponentsTurn;
}

const TurnDetails* RunningViewPanel::LastRound() const {
  const Battle* battle = CurrentBattle();
  return battle && !battle->Details().rounds.empty() ? &battle->Details().rounds.back() : nullptr;
}

int RunningViewPanel::CountBefore(EBattleStatus status) const {
  const Battle* battle = CurrentBattle();
  if (!battle) return 0;
  const TurnDetails* shown = GetRoundState() >= BothPlayed ? LastRound() : nullptr;
  return battle->Details().Count(status) - (shown && shown->gameStatus == status);
}

QString RunningViewPanel::InfoText() const {
  if (GetRoundState() == OpponentsTurn) return "WAITING FOR " + OpponentName() + " TO PLACE A CARD";
  return HasCard() ? "YOUR TURN" : "YOUR TURN TO PLACE A CARD";
}

int RunningViewPanel::Status() const {
  const TurnDetails* round = LastRound();
  return !round || round->gameStatus == EBattleStatus::Draw ? 0
         : round->gameStatus == EBattleStatus::Won          ? 1
                                                            : -1;
}

QString RunningViewPanel::RoundStatusText() const {
  if (!Status()) return "IT'S A DRAW";
  return Status() > 0 ? "YOU WON THIS ROUND" : OpponentName() + " WON THIS ROUND";
}

QString RunningViewPanel::UserName() const { return Markup::Escape(Me().nick_name.toUpper()); }

QString RunningViewPanel::OpponentName() const {
  return game_ ? Markup::Escape(game_->GetOpponent().nickName.toUpper()) : QString();
}

QList<int> RunningViewPanel::Values() const {
  QList<int> values;
  for (int parameter = 0; parameter < int(ECardParameter::none); ++parameter)
    values << (HasCard() ? ValueOf(*CurrentBattle()->Chosen(), ECardParameter(parameter)) : 0);
  return values;
}

QList<bool> RunningViewPanel::IsSelected() const {
  QList<bool> isSelected(int(ECardParameter::none));
  if (CurrentBattle())
    for (const ECardParameter parameter : CurrentBattle()->Parameters()) isSelected[int(parameter)] = true;
  return isSelected;
}

QStringList RunningViewPanel::Parameters() const {
  QStringList names;
  if (CurrentBattle())
    for (const ECardParameter parameter : CurrentBattle()->Parameters()) names << NameOf(parameter).toUpper();
  return names;
}

QList<int> RunningViewPanel::ScoresOf(const std::optional<Card>& card) const {
  QList<int> scores;
  for (const ECardParameter parameter : CurrentBattle()->Parameters())
    scores << (card ? ValueOf(*card, parameter) : 0);
  return scores;
}

PackwarUserCardCell* RunningViewPanel::PlaceOf(const QString& card_id) const {
  const auto found = std::ranges::find(userCards, card_id, &PackwarUserCardCell::CardId);
  return found == userCards.end() ? nullptr : *found;
}

QQuickItem* RunningViewPanel::PlaceOfRound(bool isMine) const {
  const TurnDetails* round = LastRound();
  if (!round) return nullptr;
  return isMine ? PlaceOf(round->playerCard.card_id)
                : opponentCards[qsizetype(CurrentBattle()->Details().rounds.size()) - 1];
}

// ---- Updating the panel

void RunningViewPanel::OnActivated() {
  connect(game_, &PackwarGameController::changed, this, &RunningViewPanel::Refresh, Qt::UniqueConnection);
  connect(game_, &PackwarGameController::ticked, this, &RunningViewPanel::Tick, Qt::UniqueConnection);
  PlaySoundManager::PlaySound(kBattleMusic, true);
  if (CurrentBattle() && int(CurrentBattle()->Hand().size()) == Battle::kRounds) Deal();
  Refresh();
}

void RunningViewPanel::OnDeactivated() {
  for (const char* clip : {kBattleMusic, kTick}) PlaySoundManager::StopAndDestroy(Sounds::Load(clip));
  isTicking_ = false;
  tutorial->Hide();
  TrimHeap();
}

void RunningViewPanel::Deal() {
  for (qsizetype i = 0; i < userCards.size(); ++i) {
    userCards[i]->Load(CurrentBattle()->Hand()[size_t(i)]);
    opponentCards[i]->SetCardState(PackwarUserCardCell::InHand);
  }
  userCardId_.clear();
  opponentCardId_.clear();
  playerProfileImage->Load(Me().profile_picture, Me().nick_name);
  opponentProfileImage->Load(game_->GetOpponent().picture, game_->GetOpponent().nickName);
  isTutorialRunning_ = !Me().is_pack_battle;
  PlaySound("player_cards_spread");
  emit dealt();
}

void RunningViewPanel::Refresh() {
  const Battle* battle = CurrentBattle();
  if (!battle || !IsActive() || battle->GetPhase() == Battle::Phase::Over) return;
  // Updates the cards before emitting changed(), so that its handlers don't see the cards of the previous
  // round.
  const QString myCardId = battle->Chosen() ? battle->Chosen()->card_id : QString();
  const QString opponentCardId = battle->OpponentCard() ? battle->OpponentCard()->card_id : QString();
  const bool isMyCardNew = myCardId != std::exchange(userCardId_, myCardId) && !myCardId.isEmpty(),
             isOpponentCardNew = opponentCardId != std::exchange(opponentCardId_, opponentCardId) &&
                                 !opponentCardId.isEmpty();
  if (GetRoundState() < BothPlayed) UpdateCardValue(false);
  emit changed();
  if (isMyCardNew) {
    userCard->Show(*battle->Chosen(), false);
    emit cardPlayed(true, PlaceOf(myCardId));
  }
  if (isOpponentCardNew) {
    oppoenentCard->Show(*battle->OpponentCard(), false);
    PackwarUserCardCell* place = opponentCards[battle->Round() - 1];
    place->SetCardState(PackwarUserCardCell::Played);
    emit cardPlayed(false, place);
  }
  Tick();
  UpdateTutorial();
}

void RunningViewPanel::UpdateCardValue(bool withLast) {
  using enum PackwarUserCardCell::CardState;
  const Battle* battle = CurrentBattle();
  if (!battle) return;
  const auto& rounds = battle->Details().rounds;
  for (PackwarUserCardCell* place : userCards)
    if (place->GetCardState() <= Played)
      place->SetCardState(place->CardId() == userCardId_ ? Played : InHand);
  const size_t shown = rounds.size() - (GetRoundState() >= BothPlayed && !withLast);
  for (size_t i = 0; i < shown; ++i) {
    const TurnDetails& round = rounds[i];
    PackwarUserCardCell *myPlace = PlaceOf(round.playerCard.card_id),
                        *opponentPlace = opponentCards[qsizetype(i)];
    if (!myPlace || myPlace->GetCardState() > Played) continue;
    const bool isWon = round.gameStatus == EBattleStatus::Won,
               isDrawn = round.gameStatus == EBattleStatus::Draw;
    myPlace->beatenCard->Show(round.opponentCard, false);
    opponentPlace->card->Show(round.opponentCard, false);
    opponentPlace->beatenCard->Show(round.playerCard, false);
    myPlace->SetCardState(isDrawn ? Drawn : isWon ? Won : Lost);
    opponentPlace->SetCardState(isDrawn ? Drawn : isWon ? Lost : Won);
  }
}

void RunningViewPanel::Tick() {
  constexpr double kLastSeconds = 10;
  emit ticked();
  const bool isTicking =
      CurrentBattle() && GetRoundState() < BothPlayed && TurnLeft() > 0 && TurnLeft() <= kLastSeconds;
  if (isTicking == std::exchange(isTicking_, isTicking)) return;
  if (isTicking)
    PlaySoundManager::PlaySound(kTick, true);
  else
    PlaySoundManager::StopAndDestroy(Sounds::Load(kTick));
}

void RunningViewPanel::PlaySound(const QString& clip) { PlaySoundManager::PlaySound(clip); }

// ---- Taps

void RunningViewPanel::OnClick(PackwarUserCardCell* cell) {
  if (game_->CardSelected(cell->CardId())) PlaySound("card_placemen_slot_appear");
}

void RunningViewPanel::ParameterSelected(int parameter) {
  if (game_->ParameterSelected(ECardParameter(parameter))) PlaySound("confirm_selected_card");
}

void RunningViewPanel::OnCardConfirmed() {
  if (game_->OnCardConfirmed()) PlaySound("confirm_selected_card");
}

// ---- Tutorial

// Guides the user through their first turn. The countdown is paused until they confirm a card.
void RunningViewPanel::UpdateTutorial() {
  if (!isTutorialRunning_) return;
  const bool isOver = GetRoundState() != MyTurn;
  game_->SetPaused(!isOver);
  if (isOver) {
    isTutorialRunning_ = false;
    return tutorial->Hide();
  }
  if (!HasCard()) return tutorial->PointAt(cardsContent, "PICK A CARD TO PLAY");
  if (!CanConfirm()) return tutorial->PointAt(cardParameterCells, "PICK ITS TWO BEST STATS");
  tutorial->PointAt(confirmLockButton, "HIGHER TOTAL TAKES BOTH CARDS. GO!");
  PackwarGameController::CompleteTutorial();
}
