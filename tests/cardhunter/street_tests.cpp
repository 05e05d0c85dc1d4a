#include "cardhunter/capture_controller.h"
#include "cardhunter/instant_cards.h"
#include "engine/random_numbers.h"
#include "engine/stage.h"
#include "tests/hunter.h"

namespace {

constexpr GeoPoint kHere{0.102, 32.502};

// Runs InstantCards without the map screen. That class makes "street cards" appear near the user.
struct Street {
  Phone& phone;
  InstantCards cards;
  GeoPoint user = kHere;

  explicit Street(Phone& on) : phone(on) {
    cards.OnMapShown();
    phone.Wait(0.1);
  }
  // Has the user walk at `meters` per second until there are exactly `count` cards. Returns the number of
  // seconds it took, or 0 on a timeout.
  int Until(size_t count, double meters = 0) {
    for (int second = 1; second <= 1000; ++second) {
      user.latitude += meters / GeoPoint::kMetersPerDegree;
      phone.Wait(1);
      cards.Step(1, user, kHere);
      phone.Wait(0);
      if (cards.Cards().size() == count) return second;
    }
    return 0;
  }
};

// A user on the map with enough covers to capture every card.
struct Finder : Hunter {
  Phone& phone;
  explicit Finder(Phone& on) : Hunter(on), phone(on) {
    on.Server().WithDatabase([](Database& db) { db.Run("update user set b_cvrs = 9, i_cvrs = 9"); });
    Scene()->UpdateCovers();
    on.Wait(0.1);
  }

  static std::vector<VenuePin*> Cards() {
    std::vector<VenuePin*> cards;
    std::ranges::copy_if(Map()->Pins(), std::back_inserter(cards), &VenuePin::isDynamic);
    return cards;
  }
  // Moves the user far enough for new cards to appear.
  void Walk() const {
    Teleport({Map()->Current().latitude + 0.002, Map()->Current().longitude});
    phone.Wait(3);
  }
  // Taps the street card closest to the camera, and makes it appear straight ahead on the capture screen.
  void Tap() const {
    const auto cards = Cards();
    const VenuePin* card = *std::ranges::max_element(cards, {}, &VenuePin::z);
    RandomNumbers::Set({0.0});
    phone.GetHand().TapAt(card->mapToItem(Stage::Get()->Canvas(), {0, -100}));
    phone.Wait(3);
    RandomNumbers::Set({});
  }
  void Catch() const {
    ASSERT_TRUE(Scene()->uimanger->CaptureView());
    phone.GetHand().WaitUntil(
        [&] { return Scene()->uimanger->CaptureView()->captureController->CanCapture(); });
    phone.Tap("CAPTURE").Wait(1);
  }
};

}  // namespace

TEST(StreetCards, AppearAfterTwoMinutesOrA200MeterWalk) {
  Phone phone;
  phone.PlayAsDemo();
  Street street(phone);
  EXPECT_EQ(street.Until(3), 121) << "without walking, it takes two minutes";
  for (const CardHunterPoints& card : street.cards.Cards()) {
    EXPECT_LT(std::abs(card.geometry.coordinates[0] - kHere.latitude) * GeoPoint::kMetersPerDegree, 70);
    EXPECT_LT(std::abs(card.geometry.coordinates[1] - kHere.longitude) * GeoPoint::kMetersPerDegree, 70);
  }
  EXPECT_EQ(street.Until(0, 10), 21) << "cards disappear when the user is 200 meters away";
  EXPECT_EQ(street.Until(3, 10), 21) << "the next ones also appear after a walk";
  EXPECT_EQ(street.Until(0, 10), 21) << "and disappear when the user walks away";
}

TEST(StreetCards, DisappearAfterTenMinutes) {
  Phone phone;
  phone.PlayAsDemo();
  Street street(phone);
  street.Until(3);
  EXPECT_NEAR(street.Until(0), 600, 5);
  EXPECT_EQ(street.Until(3), 121);
}

TEST(StreetCards, NewCardsAppearWhenNoneAreLeft) {
  Phone phone;
  phone.PlayAsDemo();
  Street street(phone);
  street.Until(3);
  street.cards.DestroyInstantVenuCard("venue_1_2_3");
  EXPECT_EQ(street.cards.Cards().size(), 3);
  while (!street.cards.Cards().empty()) street.cards.DestroyInstantVenuCard(street.cards.Cards().front().id);
  EXPECT_EQ(street.Until(3), 121);
}

TEST(StreetCards, AppearDespiteServerErrors) {
  Phone phone;
  phone.PlayAsDemo();
  for (const Fault fault : {Fault::Refuse, Fault::Nonsense, Fault::Empty, Fault::Disconnect}) {
    for (const char* path : {"GET /hunt-settings", "GET /hunt-instant"}) {
      phone.Server().BreakOnce(path, fault);
      Street street(phone);
      EXPECT_GT(street.Until(3), 0) << path << int(fault);
    }
  }
}

TEST(StreetCards, CanBeCaughtOneAfterAnother) {
  Phone phone;
  const Finder finder(phone);
  phone.Wait(123);
  ASSERT_EQ(finder.Cards().size(), 3);
  phone.Wait(1).Picture("1-come");
  const int cards = phone.Count("select count(*) from copy where user = ?");
  for (size_t left = 3; left-- > 0;) {
    finder.Tap();
    finder.Catch();
    phone.Wait(10);
    finder.HasSettled();
    EXPECT_EQ(finder.Cards().size(), left);
  }
  EXPECT_EQ(phone.Count("select count(*) from copy where user = ?"), cards + 3);
  phone.Server().Advance(120'000);
  finder.Walk();
  phone.Picture("2-more");
  EXPECT_EQ(finder.Cards().size(), 3);
  finder.Walk();
  EXPECT_EQ(finder.Cards().size(), 0) << "cards disappear when the user walks away";
  finder.Walk();
  EXPECT_EQ(finder.Cards().size(), 3);
}

TEST(StreetCards, KeepAppearingAfterAnInterruptedCapture) {
  Phone phone;
  const Finder finder(phone);
  finder.Walk();
  phone.Server().BreakOnce("GET /hunt-lock", Fault::Refuse, 400);
  finder.Tap();
  phone.Sees("The server says no.").Tap("OK");
  finder.HasSettled();
  EXPECT_EQ(finder.Cards().size(), 2);

  finder.Tap();
  ASSERT_TRUE(finder.Scene()->uimanger->CaptureView());
  Stage::Get()->Pause();
  phone.Wait(1);
  Stage::Get()->Resume();
  finder.HasSettled();
  EXPECT_EQ(finder.Cards().size(), 2) << "the card is still there";

  for (size_t left : {1, 0}) {
    finder.Tap();
    finder.Catch();
    phone.Back();  // leaves while the capture screen is still showing the caught card
    finder.HasSettled();
    EXPECT_EQ(finder.Cards().size(), left);
  }

  phone.Server().Advance(120'000);
  phone.Server().BreakOnce("GET /hunt-instant", Fault::Refuse);
  finder.Walk();
  EXPECT_EQ(finder.Cards().size(), 0);
  phone.Sees("The server says no.").Tap("OK");
  finder.Walk();
  EXPECT_EQ(finder.Cards().size(), 3);
}
