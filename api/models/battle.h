#pragma once
#include <functional>
#include <optional>

#include "api/models/battle_exchange.h"
#include "api/models/card.h"

// In a battle, each side has five cards. In every round, one side plays a card and chooses two of its stats,
// and the other side responds with a card. The side with the higher sum of these two stats wins both cards.

enum class ECardParameter { speed, skill, power, hands, strength, none };
// Whether a card is the first or the second one played in a round.
enum class ECardHandState { None, FirstHandCard, SecondHandCard };
enum class EBattleStatus { Won, Loss, Draw };  // from the point of view of one side

QString NameOf(ECardParameter parameter);         // the name that is sent to the server, such as "speed"
ECardParameter ParameterOf(const QString& name);  // `none` if the name is unknown
int ValueOf(const Card& card, ECardParameter parameter);

// A card to play, and the two stats to compare.
struct CardPlay {
  QString card_id;
  ECardParameter first = ECardParameter::none, second = ECardParameter::none;
};
// Chooses the strongest card and its two best stats. Used when a simulated opponent plays first in a round,
// and when a side's time is up.
CardPlay PickCard(const std::vector<Card>& cards);
// Chooses the card with the highest sum of the two given stats, to respond to the other side's card.
QString PickCardFromCardParameter(const std::vector<Card>& cards, ECardParameter first,
                                  ECardParameter second);
// Pairs all remaining cards of both sides, as if the battle were played to the end automatically.
std::vector<BPlacedCards> PairUp(std::vector<Card> hand, std::vector<Card> opponentHand);

// The message that tells the opponent which card was played.
struct KorvexSelectedCardModel {
  FIELD(QString, selectedField_1)
  FIELD(QString, selectedField_2)
  FIELD(ECardHandState, turnState)
  FIELD(QString, selectedCard)  // a Card as JSON; only its ID is used
};

struct TurnDetails {
  Card playerCard, opponentCard;
  ECardParameter parameter_1 = ECardParameter::none, parameter_2 = ECardParameter::none;
  int player_value1 = 0, player_value2 = 0, opponent_value1 = 0, opponent_value2 = 0;
  EBattleStatus gameStatus = EBattleStatus::Draw;

  int PlayerSum() const { return player_value1 + player_value2; }
  int OpponentSum() const { return opponent_value1 + opponent_value2; }
};

struct WarDetails {
  std::vector<TurnDetails> rounds;
  int Count(EBattleStatus status) const;
};

// The state and the rules of a battle, from the point of view of one side. Call its functions to report taps,
// messages and elapsed time. Its getters return what to display, and TakeOutgoing() returns what the caller
// must send to the opponent or the server:
//
//   battle.Confirm();
//   for (const Battle::Outgoing& message : battle.TakeOutgoing()) …
//
// The app uses this class, and so do the server's collectors (simulated users).
class Battle {
 public:
  static constexpr int kRounds = 5;
  static constexpr double kTurn = 25, kTapCutoff = 2, kGrace = 3, kRecording = 5, kResult = 5,
                          kFinale = 7;  // in seconds; kFinale replaces kResult after the last round
  // in seconds; how long the opponent is shown before the first turn
  static constexpr double kIntroduction = 2.5;

  // Alone: plays against a simulated opponent. Master and Guest: the two sides of a battle between users. The
  // master reports each round to the server.
  enum class Role { Alone, Master, Guest };
  enum class Phase {
    Dealing,
    Turn,       // one side is choosing a card
    Recording,  // both sides have played, and the round is being reported to the server
    Result,     // the result of the round is shown
    Over
  };
  struct Outgoing {
    enum What {
      Send,    // send `card` to the opponent
      Report,  // report `round` to the server
      Ask      // ask the battle room whether the opponent is still connected
    } what;
    KorvexSelectedCardModel card = {};
    BattleAtt round = {};
  };

  // `random` returns random numbers from 0 to 1, which determine how long a simulated opponent thinks.
  Battle(Role role, std::function<double()> random) : role_(role), random_(std::move(random)) {}

  void Deal(const std::vector<Card>& hand, const std::vector<Card>& opponentHand);
  // Choose(), Select() and Confirm() handle taps on a card, a stat and the CONFIRM button. They return false
  // if the tap has no effect.
  bool Choose(const QString& card_id);
  // Selects or deselects a stat. If two stats are already selected, the new one replaces the first.
  bool Select(ECardParameter parameter);
  bool Confirm();
  // Handles the opponent's card. If it arrives too early, it is used in the next round. Returns false if the
  // opponent doesn't have this card.
  bool OnOpponentCard(const KorvexSelectedCardModel& played);
  void OnRoundRecorded();
  void OnOpponentConnected();  // gives the opponent more time to respond
  void SimulateOpponent();     // plays for an opponent who has left
  void Advance(double seconds);
  void SetPaused(bool isPaused) { isPaused_ = isPaused; }  // stops all countdowns during the tutorial

  std::vector<Outgoing> TakeOutgoing() { return std::exchange(outgoing_, {}); }

  Phase GetPhase() const { return phase_; }
  Role GetRole() const { return role_; }
  bool IsSimulated() const { return role_ == Role::Alone || isOpponentSimulated_; }
  bool IsDecided() const { return details_.rounds.size() == kRounds && phase_ > Phase::Recording; }
  bool IsLeading() const;  // whether this side plays first in the current round
  bool IsMyTurn() const;
  bool CanConfirm() const;
  double TurnLeft() const { return turnLeft_; }
  int Round() const;  // starts at 1
  const std::vector<Card>& Hand() const { return hand_; }
  const std::vector<Card>& OpponentHand() const { return opponentHand_; }
  // Returns this side's chosen card, even before it is confirmed.
  const std::optional<Card>& Chosen() const { return chosen_; }
  // Returns the opponent's card in this round, or nullopt if it hasn't been played yet.
  const std::optional<Card>& OpponentCard() const { return opponentCard_; }
  const std::vector<ECardParameter>& Parameters() const { return parameters_; }
  const WarDetails& Details() const { return details_; }

 private:
  bool MayTap() const;
  void BeginRound();
  void BeginTurn();
  void Play(const Card& card);
  bool HandleOpponentCard(const KorvexSelectedCardModel& played);
  void SetOpponentCard(const Card& card);
  void PlayMyTurn();
  void PlayOpponentTurn();
  void Decide();
  void Report();

  Role role_;
  std::function<double()> random_;
  Phase phase_ = Phase::Dealing;
  std::vector<Card> hand_, opponentHand_;
  std::optional<Card> chosen_, opponentCard_;
  std::vector<ECardParameter> parameters_;  // for the current round, in the order of selection
  std::optional<KorvexSelectedCardModel> earlyCard_;
  WarDetails details_;
  std::vector<Outgoing> outgoing_;
  bool isConfirmed_ = false, isOpponentSimulated_ = false, isPaused_ = false, hasAskedRoom_ = false;
  double turnLeft_ = 0, waitLeft_ = 0;
};
