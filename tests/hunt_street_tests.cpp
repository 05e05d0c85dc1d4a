#include "cardhunter/instant_cards.h"
#include "tests/phone.h"

namespace {

constexpr Place kHere{0.102, 32.502};

// The class alone, with a map of its own.
struct Street {
  Phone& phone;
  InstantCards cards;
  Place player = kHere;

  explicit Street(Phone& on) : phone(on) {
    cards.OnMapShown();
    phone.Wait(0.1);
  }
  // Seconds until that many cards lie there; he walks so many metres in each of them.
  int Until(size_t count, double metres = 0) {
    for (int second = 1; second <= 1000; ++second) {
      player.latitude += metres / 111320;
      phone.Wait(1);
      cards.Step(1, player, kHere);
      phone.Wait(0);
      if (cards.Cards().size() == count) return second;
    }
    return 0;
  }
};

}  // namespace

TEST(StreetCards, PopUpAfterAWhileOrAWalk) {
  Phone phone;
  phone.PlayAsDemo();
  Street street(phone);
  EXPECT_EQ(street.Until(3), 121) << "he stood still for two minutes";
  for (const CardHunterPoints& card : street.cards.Cards()) {
    EXPECT_LT(std::abs(card.geometry.coordinates[0] - kHere.latitude) * 111320, 70);
    EXPECT_LT(std::abs(card.geometry.coordinates[1] - kHere.longitude) * 111320, 70);
  }
  EXPECT_EQ(street.Until(0, 10), 21) << "he left them behind, 200 metres away";
  EXPECT_EQ(street.Until(3, 10), 21) << "the next ones come after a walk, too";
  EXPECT_EQ(street.Until(0, 10), 21) << "and can be left behind as well";
}

TEST(StreetCards, EndAfterTenMinutes) {
  Phone phone;
  phone.PlayAsDemo();
  Street street(phone);
  street.Until(3);
  EXPECT_NEAR(street.Until(0), 600, 5);
  EXPECT_EQ(street.Until(3), 121);
}

TEST(StreetCards, GoOneByOneAndCountAnew) {
  Phone phone;
  phone.PlayAsDemo();
  Street street(phone);
  street.Until(3);
  street.cards.DestroyInstantVenuCard("venue_1_2_3");
  EXPECT_EQ(street.cards.Cards().size(), 3);
  while (!street.cards.Cards().empty()) street.cards.DestroyInstantVenuCard(street.cards.Cards().front().id);
  EXPECT_EQ(street.Until(3), 121);
}

// Whatever the league answers, the next ones are on their way.
TEST(StreetCards, ComeAllTheSame) {
  Phone phone;
  phone.PlayAsDemo();
  for (const Fault fault : {Fault::Refuse, Fault::Nonsense, Fault::Empty, Fault::Cut}) {
    for (const char* path : {"GET /hunt-settings", "GET /hunt-instant"}) {
      phone.Server().BreakOnce(path, fault);
      Street street(phone);
      EXPECT_GT(street.Until(3), 0) << path << int(fault);
    }
  }
}
