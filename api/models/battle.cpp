#include "api/models/battle.h"

#include <algorithm>

#include "api/json.h"

static constexpr const char* kNames[] = {"speed", "skill", "power", "hands", "strength", "none"};

QString NameOf(ECardParameter parameter) { return kNames[int(parameter)]; }

ECardParameter ParameterOf(const QString& name) {
  const auto found = std::ranges::find(kNames, name);
  return found == std::end(kNames) ? ECardParameter::none : ECardParameter(found - kNames);
}

int ValueOf(const Card& card, ECardParameter parameter) {
  switch (parameter) {
    case ECardParameter::speed:
      return card.speed;
    case ECardParameter::skill:
      return card.skill;
    case ECardParameter::power:
      return card.power;
    case ECardParameter::hands:
      return card.hands;
    case ECardParameter::strength:
      return card.strength;
    case ECardParameter::none:
      break;
  }
  return 0;
}

// ---- Choosing cards automatically

static const Card* FindCard(const std::vector<Card>& cards, const QString& card_id) {
  const auto found = std::ranges::find(cards, card_id, &Card::card_id);
  return found == cards.end() ? nullptr : &*found;
}

static int SumOf(const Card& card, ECardParameter first, ECardParameter second) {
  return ValueOf(card, first) + ValueOf(card, second);
}

static CardPlay BestOf(const Card& card) {
  using enum ECardParameter;
  // The order decides ties: if two of the card's stats have the same value, the one listed first ranks
  // higher.
  std::array<ECardParameter, 5> ranking{speed, strength, hands, power, skill};
  std::ranges::stable_sort(ranking, std::greater(),
                           [&](ECardParameter parameter) { return ValueOf(card, parameter); });
  return {card.card_id, ranking[0], ranking[1]};
}

CardPlay PickCard(const std::vector<Card>& cards) {
  CardPlay best;
  int bestSum = -1;
  for (const Card& card : cards) {
    const CardPlay play = BestOf(card);
    const int sum = SumOf(card, play.first, play.second);
    if (sum <= bestSum) continue;
    bestSum = sum;
    best = play;
  }
  return best;
}

QString PickCardFromCardParameter(const std::vector<Card>& cards, ECardParameter first,
                                  ECardParameter second) {
  const auto best =
      std::ranges::max_element(cards, {}, [&](const Card& card) { return SumOf(card, first, second); });
  return best == cards.end() ? QString() : best->card_id;
}

static BPlacedCards CompareCards(const Card& own, const Card& other, ECardParameter first,
                                 ECardParameter second) {
  const int difference = SumOf(own, first, second) - SumOf(other, first, second);
  BPlacedCards pair;
  pair.uocid = own.card_id;
  pair.utcid = other.card_id;
  pair.uoid = own.user_id;
  pair.utid = other.user_id;
  pair.aone = NameOf(first);
  pair.atwo = NameOf(second);
  if (difference) pair.wid = difference > 0 ? own.user_id : other.user_id;
  return pair;
}

std::vector<BPlacedCards> PairUp(std::vector<Card> hand, std::vector<Card> opponentHand) {
  std::vector<BPlacedCards> pairs;
  while (!hand.empty() && !opponentHand.empty()) {
    const CardPlay lead = PickCard(hand);
    const QString response = PickCardFromCardParameter(opponentHand, lead.first, lead.second);
    pairs.push_back(CompareCards(*FindCard(hand, lead.card_id), *FindCard(opponentHand, response), lead.first,
                                 lead.second));
    std::erase_if(hand, [&](const Card& card) { return card.card_id == lead.card_id; });
    std::erase_if(opponentHand, [&](const Card& card) { return card.card_id == response; });
  }
  return pairs;
}

int WarDetails::Count(EBattleStatus status) const {
  return int(std::ranges::count(rounds, status, &TurnDetails::gameStatus));
}

// ---- Battle

int Battle::Round() const {
  const bool isDecided = phase_ == Phase::Recording || phase_ == Phase::Result || phase_ == Phase::Over;
  return int(details_.rounds.size()) + !isDecided;
}

// The two sides take turns playing first. In round 1, Role::Guest plays second.
bool Battle::IsLeading() const { return (Round() % 2 == 1) == (role_ != Role::Guest); }

bool Battle::IsMyTurn() const {
  return phase_ == Phase::Turn && !isConfirmed_ && (IsLeading() || opponentCard_.has_value());
}

bool Battle::MayTap() const { return IsMyTurn() && turnLeft_ >= kTapCutoff; }

void Battle::Deal(const std::vector<Card>& hand, const std::vector<Card>& opponentHand) {
  if (phase_ != Phase::Dealing) return;
  hand_ = hand;
  opponentHand_ = opponentHand;
  BeginRound();
}

void Battle::BeginRound() {
  phase_ = Phase::Turn;
  chosen_.reset();
  opponentCard_.reset();
  parameters_.clear();
  isConfirmed_ = false;
  BeginTurn();
  // The opponent's card may have arrived before this round began. Use it now, because it won't be sent again.
  if (earlyCard_) HandleOpponentCard(*std::exchange(earlyCard_, {}));
}

void Battle::BeginTurn() {
  turnLeft_ = kTurn;
  hasAskedRoom_ = false;
  waitLeft_ = IsSimulated() ? 3 + 7 * random_() : kTurn + kGrace;
}

bool Battle::Choose(const QString& card_id) {
  const Card* card = FindCard(hand_, card_id);
  if (!MayTap() || !card || (chosen_ && chosen_->card_id == card_id)) return false;
  chosen_ = *card;
  return true;
}

bool Battle::Select(ECardParameter parameter) {
  if (!MayTap() || !IsLeading() || !chosen_ || parameter == ECardParameter::none) return false;
  if (std::erase(parameters_, parameter)) return true;
  if (parameters_.size() == 2) parameters_.erase(parameters_.begin());
  parameters_.push_back(parameter);
  return true;
}

bool Battle::CanConfirm() const { return IsMyTurn() && chosen_ && parameters_.size() == 2; }

bool Battle::Confirm() {
  if (!CanConfirm()) return false;
  Play(*chosen_);
  return true;
}

void Battle::Play(const Card& card) {
  chosen_ = card;
  isConfirmed_ = true;
  if (!IsSimulated()) {
    Outgoing message{Outgoing::Send};
    message.card.selectedField_1 = NameOf(parameters_[0]);
    message.card.selectedField_2 = NameOf(parameters_[1]);
    message.card.turnState = IsLeading() ? ECardHandState::FirstHandCard : ECardHandState::SecondHandCard;
    message.card.selectedCard = QString::fromUtf8(ToJson(card));
    outgoing_.push_back(std::move(message));
  }
  opponentCard_ ? Decide() : BeginTurn();
}

// Plays automatically when this side's time is up. Chooses the strongest card and, if this side plays first
// in the round, the card's two best stats.
void Battle::PlayMyTurn() {
  const CardPlay play = PickCard(hand_);
  if (IsLeading()) parameters_ = {play.first, play.second};
  Play(*FindCard(hand_, play.card_id));
}

bool Battle::OnOpponentCard(const KorvexSelectedCardModel& played) {
  if (IsSimulated()) return true;
  if (phase_ == Phase::Turn) return HandleOpponentCard(played);
  earlyCard_ = played;
  return true;
}

// Checks the opponent's message, because it may come from a modified app. Returns false if the card isn't in
// the opponent's hand, and ignores cards that are sent at the wrong time. Uses the stats in the message only
// if the opponent plays first in this round, because only that side may choose them.
bool Battle::HandleOpponentCard(const KorvexSelectedCardModel& played) {
  const auto sent = FromJson<Card>(played.selectedCard.toUtf8());
  const Card* card = sent ? FindCard(opponentHand_, sent->card_id) : nullptr;
  const bool isLead = played.turnState == ECardHandState::FirstHandCard;
  if (!card) return false;
  if (opponentCard_ || isLead == IsLeading() || (IsLeading() && !isConfirmed_)) return true;
  if (isLead) {
    const ECardParameter first = ParameterOf(played.selectedField_1),
                         second = ParameterOf(played.selectedField_2);
    if (first == second || first == ECardParameter::none || second == ECardParameter::none) return true;
    parameters_ = {first, second};
  }
  SetOpponentCard(*card);
  return true;
}

void Battle::SetOpponentCard(const Card& card) {
  opponentCard_ = card;
  isConfirmed_ ? Decide() : BeginTurn();
}

void Battle::PlayOpponentTurn() {
  if (IsLeading())
    return SetOpponentCard(
        *FindCard(opponentHand_, PickCardFromCardParameter(opponentHand_, parameters_[0], parameters_[1])));
  const CardPlay play = PickCard(opponentHand_);
  parameters_ = {play.first, play.second};
  SetOpponentCard(*FindCard(opponentHand_, play.card_id));
}

void Battle::Decide() {
  TurnDetails turn{*chosen_, *opponentCard_, parameters_[0], parameters_[1]};
  turn.player_value1 = ValueOf(*chosen_, parameters_[0]);
  turn.player_value2 = ValueOf(*chosen_, parameters_[1]);
  turn.opponent_value1 = ValueOf(*opponentCard_, parameters_[0]);
  turn.opponent_value2 = ValueOf(*opponentCard_, parameters_[1]);
  const int difference = turn.PlayerSum() - turn.OpponentSum();
  turn.gameStatus = difference > 0   ? EBattleStatus::Won
                    : difference < 0 ? EBattleStatus::Loss
                                     : EBattleStatus::Draw;
  details_.rounds.push_back(std::move(turn));
  std::erase_if(hand_, [&](const Card& card) { return card.card_id == chosen_->card_id; });
  std::erase_if(opponentHand_, [&](const Card& card) { return card.card_id == opponentCard_->card_id; });
  phase_ = Phase::Recording;
  waitLeft_ = kRecording;
  hasAskedRoom_ = false;
  if (role_ != Role::Guest || isOpponentSimulated_) Report();
}

void Battle::Report() {
  Outgoing message{Outgoing::Report};
  static_cast<BPlacedCards&>(message.round) =
      CompareCards(*chosen_, *opponentCard_, parameters_[0], parameters_[1]);
  if (message.round.wid.isEmpty()) message.round.wid = "DRAW";
  message.round.round = int(details_.rounds.size());
  message.round.summary = PairUp(hand_, opponentHand_);
  outgoing_.push_back(std::move(message));
}

void Battle::OnRoundRecorded() {
  if (phase_ != Phase::Recording) return;
  phase_ = Phase::Result;
  waitLeft_ = details_.rounds.size() < kRounds ? kResult : kFinale;
}

void Battle::OnOpponentConnected() {
  hasAskedRoom_ = false;
  waitLeft_ = kGrace;
}

void Battle::SimulateOpponent() {
  if (IsSimulated() || phase_ == Phase::Over) return;
  isOpponentSimulated_ = true;
  if (phase_ == Phase::Recording && role_ == Role::Guest) Report();
  if (phase_ == Phase::Turn && !IsMyTurn()) waitLeft_ = 3 + 7 * random_();
}

void Battle::Advance(double seconds) {
  if (isPaused_ || phase_ == Phase::Dealing || phase_ == Phase::Over) return;
  waitLeft_ -= seconds;
  if (phase_ == Phase::Result) {
    if (waitLeft_ > 0) return;
    if (details_.rounds.size() < kRounds)
      BeginRound();
    else
      phase_ = Phase::Over;
    return;
  }
  if (phase_ == Phase::Turn) turnLeft_ = std::max(0.0, turnLeft_ - seconds);
  if (IsMyTurn()) {
    if (turnLeft_ <= 0) PlayMyTurn();
  } else if (waitLeft_ <= 0 && IsSimulated()) {
    if (phase_ == Phase::Turn) PlayOpponentTurn();
  } else if (waitLeft_ <= 0 && !hasAskedRoom_ && (phase_ == Phase::Turn || role_ == Role::Guest)) {
    hasAskedRoom_ = true;
    outgoing_.push_back({Outgoing::Ask});
  }
}
