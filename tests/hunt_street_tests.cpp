#include "cardhunter/capture_controller.h"
#include "cardhunter/instant_cards.h"
#include "engine/luck.h"
#include "engine/stage.h"
#include "tests/hunter.h"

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
      player.latitude += metres / Place::kMetresPerDegree;
      phone.Wait(1);
      cards.Step(1, player, kHere);
      phone.Wait(0);
      if (cards.Cards().size() == count) return second;
    }
    return 0;
  }
};

// On the map, with enough covers for all cards.
struct Finder : Hunter {
  Phone& phone;
  explicit Finder(Phone& on) : Hunter(on), phone(on) {
    on.Server().Visit([](Database& db) { db.Run("update user set b_cvrs = 9, i_cvrs = 9"); });
    Scene()->UpdateCovers();
    on.Wait(0.1);
  }

  static std::vector<VenuePin*> Cards() {
    std::vector<VenuePin*> cards;
    std::ranges::copy_if(Map()->Pins(), std::back_inserter(cards), &VenuePin::isDynamic);
    return cards;
  }
  // They come after a walk. He looks down, so that none stands before another.
  void Walk() const {
    Beam({Map()->Current().latitude + 0.002, Map()->Current().longitude});
    phone.Wait(3);
  }
  // Of the one that stands nearest to the eye; the card floats right before him.
  void Tap() const {
    const auto cards = Cards();
    const VenuePin* card = *std::ranges::max_element(cards, {}, &VenuePin::z);
    Luck::Set({0.0});
    phone.GetHand().TapAt(card->mapToItem(Stage::Get()->Canvas(), {0, -100}));
    phone.Wait(3);
    Luck::Set({});
  }
  void Hit() const {
    ASSERT_TRUE(Scene()->uimanger->CaptureView());
    phone.GetHand().PassUntil(
        [&] { return Scene()->uimanger->CaptureView()->captureController->CanCapture(); });
    phone.Tap("CAPTURE").Wait(1);
  }
};

}  // namespace

TEST(StreetCards, PopUpAfterAWhileOrAWalk) {
  Phone phone;
  phone.PlayAsDemo();
  Street street(phone);
  EXPECT_EQ(street.Until(3), 121) << "he stood still for two minutes";
  for (const CardHunterPoints& card : street.cards.Cards()) {
    EXPECT_LT(std::abs(card.geometry.coordinates[0] - kHere.latitude) * Place::kMetresPerDegree, 70);
    EXPECT_LT(std::abs(card.geometry.coordinates[1] - kHere.longitude) * Place::kMetresPerDegree, 70);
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

TEST(StreetJourney, CatchesAllThreeAndFindsMore) {
  Phone phone;
  const Finder he(phone);
  phone.Wait(123);
  ASSERT_EQ(he.Cards().size(), 3);
  phone.Wait(1).Picture("1-come");
  const int cards = he.Count("select count(*) from copy where user = ?");
  for (size_t left = 3; left-- > 0;) {
    he.Tap();
    he.Hit();
    phone.Wait(10);
    he.HasSettled();
    EXPECT_EQ(he.Cards().size(), left);
  }
  EXPECT_EQ(he.Count("select count(*) from copy where user = ?"), cards + 3);
  phone.Server().Advance(120'000);
  he.Walk();
  phone.Picture("2-more");
  EXPECT_EQ(he.Cards().size(), 3);
  he.Walk();
  EXPECT_EQ(he.Cards().size(), 0) << "he left them behind";
  he.Walk();
  EXPECT_EQ(he.Cards().size(), 3);
}

// Whatever ends the way to one of them, the next ones come.
TEST(StreetJourney, GoesOn) {
  Phone phone;
  const Finder he(phone);
  he.Walk();
  phone.Server().BreakOnce("GET /hunt-lock", Fault::Refuse, 400);
  he.Tap();
  phone.Sees("The server says no.").Tap("OK");
  he.HasSettled();
  EXPECT_EQ(he.Cards().size(), 2);

  he.Tap();
  ASSERT_TRUE(he.Scene()->uimanger->CaptureView());
  Stage::Get()->Pause();
  phone.Wait(1);
  Stage::Get()->Resume();
  he.HasSettled();
  EXPECT_EQ(he.Cards().size(), 2) << "it still waits for him";

  for (size_t left : {1, 0}) {
    he.Tap();
    he.Hit();
    phone.Back();  // in the middle of the feast
    he.HasSettled();
    EXPECT_EQ(he.Cards().size(), left);
  }

  phone.Server().Advance(120'000);
  phone.Server().BreakOnce("GET /hunt-instant", Fault::Refuse);
  he.Walk();
  EXPECT_EQ(he.Cards().size(), 0);
  phone.Sees("The server says no.").Tap("OK");
  he.Walk();
  EXPECT_EQ(he.Cards().size(), 3);
}
