/*
 * Tests the rules of a Battle without a server or a second player. The tests move time forward
 * with Advance, replace chance with a function that returns a constant, and collect the battle's
 * messages with TakeOutgoing. Some link two battles through BothSides, which carries messages
 * between them; others drive one battle and pass it the opponent's plays directly. Deal takes the
 * side's own hand first and the opponent's second.
 */
#include <gtest/gtest.h>

#include "api/json.h"
#include "api/models/battle.h"

namespace {

using enum ECardParameter;
using Phase = Battle::Phase;
using Role = Battle::Role;

// Returns a card with the given speed, skill, power, hands and strength.
Card WarCard(const QString& id, const QString& user, std::array<int, 5> values) {
  Card card;
  card.card_id = id;
  card.user_id = user;
  // std::tie can't be assigned from an array, so tuple_cat first turns the values into a tuple.
  std::tie(card.speed, card.skill, card.power, card.hands, card.strength) = std::tuple_cat(values);
  return card;
}

// `strength` sets the speed and power of the cards; their strength stat is always 3. HandOf("a",
// 50) gives a1 speed 51 up to a5 with speed 55, all with power 50. These beat every card of
// HandOf("b", 40), whose speed ends at 45 and whose power is 40.
std::vector<Card> HandOf(const QString& user, int strength) {
  std::vector<Card> cards;
  for (int i = 1; i <= 5; ++i)
    cards.push_back(WarCard(user + QString::number(i), user, {strength + i, i, strength, 2 * i, 3}));
  return cards;
}

// Both sides of a battle between two users, connected by a simulation of the server's battle room. The master
// is the side that reports each round to the server; the other side is the guest.
struct BothSides {
  Battle master{Role::Master, [] { return 0.5; }}, guest{Role::Guest, [] { return 0.5; }};
  std::vector<BattleAtt> reports;
  int asked = 0;
  // If false, reports are still collected, but neither side hears that its round was recorded, so
  // the battle can't move on to the result.
  bool isRecording = true;

  // The hands are swapped for the guest, because each side lists its own cards first.
  BothSides() {
    master.Deal(HandOf("a", 50), HandOf("b", 40));
    guest.Deal(HandOf("b", 40), HandOf("a", 50));
  }
  // Passes each played card to the other side, counts the requests to the room, and answers each
  // report as the server would.
  void Deliver() {
    // Process `master` again after `guest`: the guest's card can complete the round, which `master` then
    // reports to the server.
    for (Battle* from : {&master, &guest, &master}) {
      Battle& to = from == &master ? guest : master;
      for (const Battle::Outgoing& message : from->TakeOutgoing()) {
        if (message.what == Battle::Outgoing::Send) to.OnOpponentCard(message.card);
        if (message.what == Battle::Outgoing::Ask) ++asked;
        if (message.what != Battle::Outgoing::Report) continue;
        reports.push_back(message.round);
        if (!isRecording) continue;
        master.OnRoundRecorded();
        guest.OnRoundRecorded();
      }
    }
  }
  // Moves both sides in steps of half a second and delivers messages after each, so that neither
  // side runs far ahead of the other's cards. A time between steps is rounded up: 0.7 seconds
  // takes two steps.
  void Advance(double seconds) {
    for (double passed = 0; passed < seconds; passed += 0.5) {
      master.Advance(0.5);
      guest.Advance(0.5);
      Deliver();
    }
  }
};

// Builds a play as the opponent would send it. The values of 999 match no dealt card, so a test
// can tell whether the battle used them. The parameters are strings so that tests can also send
// invalid names.
KorvexSelectedCardModel MakePlay(const QString& card, const QString& first, const QString& second,
                                 ECardHandState state) {
  KorvexSelectedCardModel model;
  model.selectedField_1 = first;
  model.selectedField_2 = second;
  model.turnState = state;
  model.selectedCard = QString::fromUtf8(ToJson(WarCard(card, "b", {999, 999, 999, 999, 999})));
  return model;
}

}  // namespace

// The best two values of each card add up to 20 (10 + 10, 10 + 10 and 11 + 9), so the first card
// wins the tie. For skill and power the sums are 13, 20 and 10, so card 2 is picked.
TEST(Battle, SimulatedOpponentsChooseTheStrongestCard) {
  const std::vector<Card> hand = {WarCard("1", "a", {10, 3, 10, 9, 10}), WarCard("2", "a", {0, 10, 10, 0, 0}),
                                  WarCard("3", "a", {1, 9, 1, 1, 11})};
  const CardPlay lead = PickCard(hand);
  EXPECT_EQ(lead.card_id, "1") << "the first of equal cards";
  EXPECT_EQ(lead.first, speed);
  EXPECT_EQ(lead.second, strength);
  EXPECT_EQ(PickCardFromCardParameter(hand, skill, power), "2");
  EXPECT_EQ(PickCard({}).card_id, "");
  EXPECT_EQ(PickCardFromCardParameter({}, skill, power), "");
  EXPECT_EQ(PairUp(hand, {hand[0]}).size(), 1u) << "no pair is left";
}

// Each case lists the taps in order and the stats that remain selected. Tapping a selected stat
// deselects it: after speed, power and hands, the selection is power and hands, and another tap on
// power leaves hands.
TEST(Battle, SelectingAThirdStatDeselectsTheFirst) {
  const struct {
    std::vector<ECardParameter> taps, left;
  } cases[] = {{{speed, power}, {speed, power}},
               {{speed, power, hands}, {power, hands}},
               {{speed, power, hands, power}, {hands}},
               {{speed, speed}, {}},
               {{speed, power, speed, speed}, {power, speed}}};
  for (const auto& [taps, left] : cases) {
    Battle battle(Role::Alone, [] { return 0.0; });
    battle.Deal(HandOf("a", 50), HandOf("b", 40));
    EXPECT_FALSE(battle.Select(speed)) << "a card must be chosen first";
    battle.Choose("a1");
    for (const ECardParameter parameter : taps) EXPECT_TRUE(battle.Select(parameter));
    EXPECT_EQ(battle.Parameters(), left);
    // A card can be confirmed only with exactly two stats.
    EXPECT_EQ(battle.Confirm(), left.size() == 2);
  }
}

TEST(Battle, BothSidesSeeTheSameResult) {
  BothSides battle;
  for (int round = 1; round <= Battle::kRounds; ++round) {
    // The lead alternates: the master leads rounds 1, 3 and 5, the guest rounds 2 and 4.
    Battle &leader = round % 2 ? battle.master : battle.guest,
           &other = round % 2 ? battle.guest : battle.master;
    ASSERT_TRUE(leader.IsMyTurn()) << round;
    ASSERT_FALSE(other.IsMyTurn());
    EXPECT_FALSE(other.Choose(other.Hand()[0].card_id));
    leader.Choose(leader.Hand()[0].card_id);
    leader.Select(speed);
    leader.Select(power);
    EXPECT_TRUE(leader.Confirm());
    // The other side's turn starts only once the leader's card has reached it.
    battle.Deliver();
    ASSERT_TRUE(other.IsMyTurn());
    other.Choose(other.Hand()[0].card_id);
    EXPECT_FALSE(other.Select(hands)) << "the leader has chosen the parameters";
    EXPECT_TRUE(other.Confirm());
    battle.Deliver();
    EXPECT_EQ(battle.master.GetPhase(), Phase::Result);
    EXPECT_EQ(battle.guest.GetPhase(), Phase::Result);
    // Stops one step before the result disappears, so that the next half second ends it. The last
    // round shows its result for kFinale instead of kResult.
    battle.Advance((round < Battle::kRounds ? Battle::kResult : Battle::kFinale) - 0.5);
    EXPECT_EQ(battle.master.GetPhase(), Phase::Result) << "the result is still shown";
    battle.Advance(0.5);
  }
  EXPECT_EQ(battle.master.GetPhase(), Phase::Over);
  EXPECT_EQ(battle.guest.GetPhase(), Phase::Over);
  EXPECT_EQ(battle.master.Details().Count(EBattleStatus::Won), 5);
  EXPECT_EQ(battle.guest.Details().Count(EBattleStatus::Loss), 5);
  ASSERT_EQ(battle.reports.size(), 5u) << "only the master reports";
  // The summary has an entry for each pair of cards still unplayed: four after the first round,
  // none after the fifth.
  EXPECT_EQ(battle.reports[0].summary.size(), 4u);
  EXPECT_EQ(battle.reports[4].summary.size(), 0u);
  EXPECT_EQ(battle.reports[0].wid, "a");
  for (const BPlacedCards& pair : battle.reports[0].summary) EXPECT_EQ(pair.wid, "a");
}

// The battle ends even if neither user plays a card.
TEST(Battle, PlaysACardForTheUserWhenTimeIsUp) {
  BothSides two;
  // Allows two full turns and a result for each of the five rounds, with 2 seconds to spare in
  // each.
  two.Advance(5 * (2 * Battle::kTurn + Battle::kResult + 2));
  EXPECT_EQ(two.master.GetPhase(), Phase::Over);
  EXPECT_EQ(two.reports.size(), 5u);
  EXPECT_EQ(two.asked, 0);

  Battle alone(Role::Alone, [] { return 0.0; });
  // Equal hands make a draw possible: a5 and b5 both have speed 55 and power 50.
  alone.Deal(HandOf("a", 50), HandOf("b", 50));
  alone.Choose("a1");
  alone.Advance(Battle::kTurn - Battle::kTapCutoff);
  EXPECT_TRUE(alone.Choose("a2"));
  alone.Advance(0.1);
  EXPECT_FALSE(alone.Choose("a3")) << "too late";
  // The clock is now 0.1 seconds before the end of the turn. The next step passes the end, and the
  // battle plays its own pick instead of the unconfirmed a2.
  alone.Advance(Battle::kTapCutoff - 0.2);
  EXPECT_TRUE(alone.IsMyTurn());
  alone.Advance(0.2);
  EXPECT_EQ(alone.Chosen()->card_id, "a5") << "the strongest card";
  alone.Advance(2.5);
  EXPECT_FALSE(alone.OpponentCard());
  alone.Advance(0.5);
  ASSERT_TRUE(alone.OpponentCard());
  EXPECT_EQ(alone.Details().rounds[0].gameStatus, EBattleStatus::Draw);
  EXPECT_EQ(alone.TakeOutgoing().at(0).round.wid, "DRAW");
}

TEST(Battle, ContinuesWithASimulatedOpponentIfTheOpponentLeaves) {
  for (const Role role : {Role::Master, Role::Guest}) {
    Battle battle(role, [] { return 0.0; });
    battle.Deal(HandOf("a", 50), HandOf("b", 40));
    // The master leads, so its own turn has to run out before the wait for the opponent begins.
    // The guest waits from the start.
    if (battle.IsMyTurn()) {
      battle.Advance(Battle::kTurn);
      EXPECT_EQ(battle.TakeOutgoing().at(0).what, Battle::Outgoing::Send);
    }
    battle.Advance(Battle::kTurn);
    EXPECT_TRUE(battle.TakeOutgoing().empty());
    // The room is asked only after the opponent's turn and the grace period have both passed. The
    // second wait checks that the request isn't repeated.
    battle.Advance(Battle::kGrace);
    battle.Advance(Battle::kGrace);
    const auto orders = battle.TakeOutgoing();
    ASSERT_EQ(orders.size(), 1u) << "the room is asked once";
    EXPECT_EQ(orders[0].what, Battle::Outgoing::Ask);
    battle.SimulateOpponent();
    battle.Advance(3);
    ASSERT_TRUE(battle.OpponentCard());
    const QString card = battle.OpponentCard()->card_id;
    battle.OnOpponentCard(MakePlay("b1", "speed", "power", ECardHandState::FirstHandCard));
    EXPECT_EQ(battle.OpponentCard()->card_id, card) << "later cards are ignored";
    // The guest still has to answer the simulated lead, while the master has already played.
    // Either role then reports the round itself.
    if (battle.IsMyTurn()) battle.Advance(Battle::kTurn);
    ASSERT_EQ(battle.TakeOutgoing().at(0).what, Battle::Outgoing::Report);
  }

  // If the side that reports to the server leaves before the round is recorded, the other side reports it.
  BothSides two;
  two.isRecording = false;
  // Both turns run out and the master reports, but the guest is left waiting for the confirmation.
  two.Advance(2 * Battle::kTurn + 1);
  ASSERT_EQ(two.guest.GetPhase(), Phase::Recording);
  two.Advance(Battle::kRecording);
  EXPECT_EQ(two.asked, 1);
  two.guest.SimulateOpponent();
  EXPECT_EQ(two.guest.TakeOutgoing().at(0).round.round, 1);
}

// The battle uses the card values from the deal, not the ones sent by the opponent. It ignores moves out of
// turn, and cards that the opponent doesn't have.
TEST(Battle, IgnoresInvalidMovesByTheOpponent) {
  // The guest waits for a lead in round 1, so a play counts only if it is a lead with a card from
  // the opponent's hand and two different, exactly spelled parameters.
  constexpr auto lead = ECardHandState::FirstHandCard, answer = ECardHandState::SecondHandCard;
  const struct {
    const char* what;
    KorvexSelectedCardModel play;
    bool counts;
  } cases[] = {{"a valid lead", MakePlay("b1", "speed", "power", lead), true},
               {"a response without a lead", MakePlay("b1", "speed", "power", answer), false},
               {"a card of the other side", MakePlay("a1", "speed", "power", lead), false},
               {"no card", MakePlay("", "speed", "power", lead), false},
               {"one parameter twice", MakePlay("b1", "speed", "speed", lead), false},
               {"a parameter in another case", MakePlay("b1", "Speed", "power", lead), false},
               {"nonsense", {}, false}};
  for (const auto& [what, play, counts] : cases) {
    Battle battle(Role::Guest, [] { return 0.0; });
    battle.Deal(HandOf("a", 50), HandOf("b", 40));
    battle.OnOpponentCard(play);
    EXPECT_EQ(battle.OpponentCard().has_value(), counts) << what;
    if (!counts) continue;
    // HandOf("b", 40) gives b1 speed 40 + 1, while the play claims 999.
    EXPECT_EQ(battle.OpponentCard()->speed, 41) << "the value from the deal";
    battle.OnOpponentCard(MakePlay("b2", "hands", "skill", lead));
    EXPECT_EQ(battle.OpponentCard()->card_id, "b1") << "a second card is ignored";
  }

  Battle master(Role::Master, [] { return 0.0; });
  master.Deal(HandOf("a", 50), HandOf("b", 40));
  master.OnOpponentCard(MakePlay("b1", "speed", "power", answer));
  EXPECT_FALSE(master.OpponentCard()) << "the opponent can't respond before the lead";
  // Letting the turn run out makes the master lead with speed as its first parameter, so the
  // response now comes at the right time but names other parameters.
  master.Advance(Battle::kTurn);
  master.OnOpponentCard(MakePlay("b1", "hands", "skill", answer));
  EXPECT_EQ(master.Details().rounds.at(0).parameter_1, speed) << "a response doesn't change the parameters";
}

TEST(Battle, AcceptsOpponentMovesBeforeTheCardsAreDealt) {
  Battle battle(Role::Guest, [] { return 0.0; });
  // The card can't be checked against the opponent's hand yet, so the battle has to keep it until
  // Deal.
  battle.OnOpponentCard(MakePlay("b1", "speed", "power", ECardHandState::FirstHandCard));
  battle.Deal(HandOf("a", 50), HandOf("b", 40));
  ASSERT_TRUE(battle.OpponentCard());
  EXPECT_TRUE(battle.IsMyTurn());

  // If the opponent leaves, the card they played still counts, because the server has recorded it.
  Battle left(Role::Guest, [] { return 0.0; });
  left.OnOpponentCard(MakePlay("b1", "speed", "power", ECardHandState::FirstHandCard));
  // The simulation starts before the deal here, and must not replace the card that is being kept.
  left.SimulateOpponent();
  left.Deal(HandOf("a", 50), HandOf("b", 40));
  ASSERT_TRUE(left.OpponentCard());
  EXPECT_EQ(left.OpponentCard()->card_id, "b1");
}
