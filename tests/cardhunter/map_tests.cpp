#include "api/server_clock.h"
#include "cardhunter/capture_controller.h"
#include "engine/clock.h"
#include "engine/random_numbers.h"
#include "engine/stage.h"
#include "shell/permissions.h"
#include "tests/hunter.h"

TEST(HuntMap, NewUsersCanCatchTheirFirstCard) {
  Phone phone;
  const Hunter hunter(phone, {0.1, 32.5}, false);
  phone.Tap("LET'S GO").Wait(1).Picture("1-begin");
  const VenuePin* venue = hunter.Venue(150);
  const QString name = hunter.Name(venue);
  const GeoPoint place = venue->Where();
  hunter.LookAt(place);
  phone.Tap(name).Sees("M AWAY").Wait(1).Picture("2-too-far").Back();
  hunter.HasSettled();
  hunter.WalkTo(place, 60);
  phone.Picture("3-walked");

  const int cards = phone.Count("select count(*) from copy where user = ?");
  RandomNumbers::Set({0.0});  // places the card straight ahead
  phone.Tap(name).Wait(0.3).Picture("4-flight").Wait(3);
  RandomNumbers::Set({});
  const QPointer<ARViewController> capture = hunter.Scene()->uimanger->CaptureView();
  ASSERT_TRUE(capture);
  phone.GetHand().WaitUntil([&] { return capture->captureController->CanCapture(); });
  const QString card = hunter.Scene()->currentSelected.Card_Full_Name();
  phone.Tap("CAPTURE").Wait(10);
  hunter.HasSettled();
  phone.Picture("5-back");
  EXPECT_EQ(phone.Count("select count(*) from copy where user = ?"), cards + 1);
  phone.Tap("menu").Tap("MY CATCHES").Sees(card);
}

TEST(HuntMap, MovesTheUserWhileAnArrowKeyIsHeldDown) {
  Phone phone;
  const Hunter hunter(phone);
  const GeoPoint start = hunter.Map()->Current();
  QKeyEvent press(QEvent::KeyPress, Qt::Key_Up, Qt::NoModifier);
  QCoreApplication::sendEvent(Stage::Get()->Window(), &press);
  Frames::Step(0);  // the user must keep walking after a frame in which no time has passed
  phone.Wait(2);
  EXPECT_GT(hunter.Meters(start), 25);
}

// To catch a venue's card, the user must be within the venue's radius, or within 100 meters if the radius is
// smaller than that.
TEST(HuntMap, VenueCardsCanOnlyBeCaughtInRange) {
  Phone phone;
  const Hunter hunter(phone);
  VenuePin* venue = *std::ranges::find(hunter.Map()->Pins(), hunter.Venue());
  const struct {
    float radius;
    int meters;
    bool isReached;
  } cases[] = {{80, 99, true}, {80, 102, false}, {150, 149, true}, {150, 152, false}};
  for (const auto& [radius, meters, isReached] : cases) {
    SCOPED_TRACE(testing::Message() << meters << " meters, radius " << radius);
    venue->point.radius = radius;
    hunter.Teleport(
        {venue->Where().latitude - meters / GeoPoint::kMetersPerDegree, venue->Where().longitude});
    hunter.LookAt(venue->Where());
    EXPECT_EQ(venue->property("isNear").toBool(), isReached);
    phone.Tap(hunter.Name(venue));
    if (isReached)
      phone.Sees("CAPTURE").Back();
    else
      phone.Sees(QString("%1 M AWAY").arg(meters)).Sees(venue->point.properties.addr).Tap("OK");
    hunter.HasSettled();
  }
  for (const auto& [meters, text] : {std::pair(1000, "999 M AWAY"), {1002, "1.0 KM AWAY"}}) {
    CardHunterPoints far = venue->point;
    far.geometry.coordinates[0] = hunter.Map()->Current().latitude + meters / GeoPoint::kMetersPerDegree;
    far.geometry.coordinates[1] = hunter.Map()->Current().longitude;
    hunter.Scene()->uimanger->ShowVenueView(far, false);
    phone.Sees(text).Tap("OK").Wait(1);
  }
}

// No matter how a capture is prevented or interrupted, the map must respond to the next tap.
TEST(HuntMap, StaysUsableAfterAnInterruptedCapture) {
  Phone phone;
  const Hunter hunter(phone);
  const VenuePin* venue = hunter.Venue();
  const QString name = hunter.Name(venue);
  hunter.StandBefore(venue);
  const auto lock = [&](Fault fault) { phone.Server().BreakOnce("GET /hunt-lock", fault, 400); };

  phone.Tap(name).Wait(2).Sees("CAPTURE").Back();
  hunter.HasSettled();

  Permissions::refused = {Permissions::Option::Camera};
  phone.Tap(name).Sees("camera permissions").Tap("OK");
  hunter.HasSettled();
  Permissions::refused = {};

  // The capture screen still opens if an alert appears while the camera is flying to the venue.
  phone.Tap(name).Wait(0.1).Back().Sees("QUIT GAME").Wait(3).Tap("CANCEL").Wait(2).Sees("CAPTURE").Back();
  hunter.HasSettled();

  lock(Fault::Disconnect);
  phone.Tap(name).Tap("OK");
  hunter.HasSettled();
  phone.Sees(name);

  phone.Server().WithDatabase([](Database& db) { db.Run("update user set b_cvrs = 0, i_cvrs = 0"); });
  hunter.Scene()->UpdateCovers();
  phone.Wait(1).Tap(name).Sees("YOU GOT 3 SLEEVES").Tap("OK");
  hunter.HasSettled();

  lock(Fault::Refuse);
  phone.Tap(name).Sees("The server says no.").Tap("OK").Wait(1).DoesNotSee(name);
  hunter.HasSettled();
}

TEST(HuntMap, RequiresTheUsersLocation) {
  const struct {
    const char* name;
    bool isRefused;
    Location::State state;
  } cases[] = {{"refused", true, Location::State::Found},
               {"switched off", false, Location::State::Failed},
               {"no position", false, Location::State::Seeking}};
  Phone phone;
  phone.PlayAsDemo();
  for (const auto& [name, isRefused, state] : cases) {
    SCOPED_TRACE(name);
    if (isRefused) Permissions::refused = {Permissions::Option::AccessFineLocation};
    Location::simulated = state;
    phone.Tap("Card Hunter").Wait(7);
    EXPECT_EQ(phone.IsSeeing("location sharing"), state != Location::State::Seeking);
    phone.Wait(2).Sees("location sharing").Picture(name);
    isRefused ? phone.Back() : phone.Tap("OK");
    phone.Sees("Card Hunter").Wait(3).DoesNotSee("location sharing");
    ASSERT_FALSE(Hunter::Scene());
    Permissions::refused = {};
  }
  // First, the user leaves while the app is still looking for their location. The next time, the location is
  // found just before the timeout.
  phone.Tap("Card Hunter")
      .Wait(3)
      .Tap("HOME")
      .Tap("YES")
      .Sees("Card Hunter")
      .Wait(10)
      .DoesNotSee("location sharing");
  phone.Tap("Card Hunter").Wait(6);
  Location::simulated = Location::State::Found;
  phone.Wait(3);
  EXPECT_TRUE(Hunter::Venue());
}

// There are venues near the user everywhere on Earth, and their pins are in the right place on the map.
TEST(HuntMap, ShowsNearbyVenuesAnywhereOnEarth) {
  Phone phone;
  const Hunter hunter(phone);
  for (const GeoPoint place :
       {GeoPoint{48.137, 11.575}, {-33.87, 18.42}, {0, 0}, {-0.0001, 0.0001}, {68.97, 179.9}}) {
    SCOPED_TRACE(QString("%1 %2").arg(place.latitude).arg(place.longitude).toStdString());
    hunter.Teleport(place);
    hunter.Teleport(place);
    const GeoPoint center = hunter.Map()->Center();
    const auto at = [&](double north, double east) {
      return hunter.Map()->GetPixelPostionFromLatLng({center.latitude + north, center.longitude + east});
    };
    EXPECT_LT(hunter.Meters(place), 1);
    EXPECT_LT(at(0, 0).length(), 1e-3);
    EXPECT_NEAR(at(0.001, 0).z(), -5.825, 1e-3) << "north is straight ahead";
    EXPECT_NEAR(at(-0.001, 0).z(), 5.825, 1e-3);
    EXPECT_NEAR(at(0, 0.001).x(), 5.825, 1e-3);
    const VenuePin* venue = hunter.Venue();
    hunter.StandBefore(venue);
    phone.Tap(hunter.Name(venue)).Sees("CAPTURE").Back();
    hunter.HasSettled();
  }
}

TEST(HuntMap, LoadsTheNextAreaWhenTheUserReachesTheEdge) {
  Phone phone;
  const Hunter hunter(phone);
  const GeoPoint begin = hunter.Map()->Center();
  hunter.Teleport({begin.latitude + 0.008, begin.longitude});
  EXPECT_EQ(hunter.Map()->Center(), begin);
  const auto farthest = [&] {
    double north = -90;
    for (const VenuePin* pin : hunter.Map()->Pins())
      if (!pin->isDynamic) north = qMax(north, pin->Where().latitude);
    return north - begin.latitude;
  };
  const double last = farthest();
  EXPECT_GT(last, 0.009) << "there are venues up to the edge of the map";
  // Neither the next part of the map nor its venues can be loaded. The existing venues stay, and the user can
  // keep walking.
  phone.Server().Break("/services/Map", Fault::Disconnect);
  phone.Server().Break("GET /hunt-venues", Fault::Disconnect);
  hunter.WalkTo({begin.latitude + 0.01, begin.longitude}, 30);
  phone.Picture("1-beyond");
  EXPECT_GT(hunter.Map()->Center().latitude, begin.latitude + 0.0089);
  EXPECT_EQ(farthest(), last);
  phone.Server().EndFaults();
  phone.Wait(31).Picture("2-next");
  EXPECT_GT(farthest(), 0.018);
  hunter.HasSettled();
}

// The map tries to load the venues again after an error. If the app is outdated, the user is told only once.
TEST(HuntMap, RetriesLoadingTheVenuesAfterAnError) {
  Phone phone;
  phone.Server().BreakOnce("GET /hunt-venues", Fault::Refuse);
  const Hunter hunter(phone);
  phone.Tap("OK").Wait(31);
  EXPECT_TRUE(Hunter::Venue());
  phone.Server().Break("GET /hunt-venues", Fault::Refuse, 426);
  hunter.Teleport({hunter.Map()->Center().latitude + 0.02, hunter.Map()->Center().longitude});
  phone.Sees("The server says no.").Back().Wait(100).DoesNotSee("The server says no.");
}

TEST(HuntMap, HasNewVenuesEveryDay) {
  Phone phone;
  const Hunter hunter(phone);
  const QString id = hunter.Venue()->point.id;
  const qint64 left = hunter.Venue()->point.evengt_end_time / 1000 - ServerClock::Now();
  Clock::Advance((left - 5) * 1000);
  phone.Wait(1);
  EXPECT_EQ(hunter.Venue()->point.id, id);
  phone.Wait(11);
  ASSERT_TRUE(hunter.Venue());
  EXPECT_NE(hunter.Venue()->point.id, id);
}
