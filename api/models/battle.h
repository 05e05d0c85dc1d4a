#pragma once
#include <functional>
#include <optional>

#include "api/models/battle_exchange.h"
#include "api/models/card.h"

// Two players fight with five cards each. In every round one leads, with a card and two of its parameters;
// the other one answers. Whose two values are more takes both cards.

enum class ECardParameter { speed, skill, power, hands, strength, none };
enum class ECardHandState { None, FirstHandCard, SecondHandCard };  // it leads a round, or answers
enum class EBattleStatus { Won, Loss, Draw };                       // always from one's own side

QString NameOf(ECardParameter parameter);         // as it travels: "speed"
ECardParameter ParameterOf(const QString& name);  // none for every other word
int ValueOf(const Card& card, ECardParameter parameter);

// A card, and on what it is compared.
struct CardPlay {
  QString card_id;
  ECardParameter first = ECardParameter::none, second = ECardParameter::none;
};
// What plays for whoever isn't there. The strongest card leads with its two best values; …
CardPlay PickCard(const std::vector<Card>& cards);
// … and the best one for two given parameters answers.
QString PickCardFromCardParameter(const std::vector<Card>& cards, ECardParameter first,
                                  ECardParameter second);
// How all that is left in two hands would meet.
std::vector<BPlacedCards> PairUp(std::vector<Card> own, std::vector<Card> others);

// What a player tells the other one of his card.
struct KorvexSelectedCardModel {
  FIELD(QString, selectedField_1)
  FIELD(QString, selectedField_2)
  FIELD(ECardHandState, turnState)
  FIELD(QString, selectedCard)  // a Card as text, of which only its id counts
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

// One side of a battle. It hears what happens, and its state is what there is to show; what there is to do
// for others it leaves in its orders:
//
//   battle.Confirm();
//   for (const Battle::Order& order : battle.TakeOrders()) …
//
// The app plays through it, and so does everybody else who plays.
class Battle {
 public:
  static constexpr int kRounds = 5;
  static constexpr double kTurn = 25, kLastTaps = 2, kGrace = 3, kRecording = 5, kResult = 5,
                          kFinale = 7;          // seconds; the last result is looked at longer
  static constexpr double kIntroduction = 2.5;  // he reads whom he fights, before the first turn begins

  // Alone against a simulated opponent, who is led against as a guest is. The master reports each round.
  enum class Role { Alone, Master, Guest };
  enum class Phase {
    Dealing,
    Turn,       // somebody's
    Recording,  // both have played, and the league hears of it
    Result,     // it is shown who has won
    Over
  };
  struct Order {
    enum What {
      Send,    // the card to the other one
      Report,  // the round to the league
      Ask      // the room whether the other one is still there
    } what;
    KorvexSelectedCardModel card = {};
    BattleAtt round = {};
  };

  // `luck` gives numbers from 0 to 1: how long a simulated opponent thinks.
  Battle(Role role, std::function<double()> luck) : role_(role), luck_(std::move(luck)) {}

  void Deal(const std::vector<Card>& own, const std::vector<Card>& others);
  // What the player taps. False: it does nothing now.
  bool Choose(const QString& card_id);
  bool Select(ECardParameter parameter);  // or gives it up; a third one takes the place of the first
  bool Confirm();
  // The opponent's card. One that comes early is kept; false: the opponent holds no such card.
  bool Hear(const KorvexSelectedCardModel& played);
  void Recorded();  // the round stands in the league's book
  void AskAgain();  // he is, and has some time left
  void TakeOver();  // the other one is out, and is played for from now on
  void Pass(double seconds);
  void SetHeld(bool isHeld) { isHeld_ = isHeld; }  // time stands still while he is taught

  std::vector<Order> TakeOrders() { return std::exchange(orders_, {}); }

  Phase GetPhase() const { return phase_; }
  Role GetRole() const { return role_; }
  bool IsSimulated() const { return role_ == Role::Alone || isTakenOver_; }
  bool IsDecided() const { return details_.rounds.size() == kRounds && phase_ > Phase::Recording; }
  bool IsLeading() const;  // in this round
  bool IsMyTurn() const;
  bool CanConfirm() const;
  double TurnLeft() const { return turnLeft_; }
  int Round() const;  // from 1
  const std::vector<Card>& Hand() const { return own_; }
  const std::vector<Card>& OthersHand() const { return others_; }
  const std::optional<Card>& Chosen() const { return chosen_; }   // laid down, whether confirmed or not
  const std::optional<Card>& Answered() const { return other_; }  // what the other one has laid down
  const std::vector<ECardParameter>& Parameters() const { return parameters_; }
  const WarDetails& Details() const { return details_; }

 private:
  bool MayTap() const;
  void BeginRound();
  void BeginTurn();
  void Play(const Card& card);
  bool Read(const KorvexSelectedCardModel& played);
  void TakeCard(const Card& card);
  void PlayMyTurn();
  void PlayOpponentTurn();
  void Decide();
  void Report();

  Role role_;
  std::function<double()> luck_;
  Phase phase_ = Phase::Dealing;
  std::vector<Card> own_, others_;
  std::optional<Card> chosen_, other_;
  std::vector<ECardParameter> parameters_;  // of the round, in the order in which they were chosen
  std::optional<KorvexSelectedCardModel> early_;
  WarDetails details_;
  std::vector<Order> orders_;
  bool isConfirmed_ = false, isTakenOver_ = false, isHeld_ = false, hasAsked_ = false;
  double turnLeft_ = 0, patience_ = 0;
};
