#pragma once
#include <cmath>

#include "api/me.h"
#include "cardhunter/ar_view_controller.h"
#include "cardhunter/maps.h"
#include "engine/preferences.h"
#include "gameserver/core/database.h"
#include "shell/busy_indicator.h"
#include "tests/phone.h"

// A user on the card hunt's map, with helpers for finding venues and moving around.
class Hunter {
 public:
  explicit Hunter(Phone& phone, GeoPoint start = {0.102, 32.502}, bool isTutorialDone = true)
      : phone_(phone) {
    phone.PlayAsDemo();
    Preferences::Set("SimulatedPlace", QString("%1 %2").arg(start.latitude).arg(start.longitude));
    if (!isTutorialDone) Preferences::Delete("CardHunterTutorial");
    phone.Tap("Card Hunter").Wait(2);
  }

  static CardHunterController* Scene() { return CardHunterController::Get(); }
  static Maps* Map() { return Scene()->uimanger->map(); }
  static double Meters(GeoPoint to) {
    return Map()->GetPixelPostionFromLatLng(to).distanceToPoint(
               Map()->GetPixelPostionFromLatLng(Map()->Current())) *
           Maps::metersPerPixel;
  }
  // Returns the nearest venue that is at least `meters` away.
  static const VenuePin* Venue(double meters = 0) {
    const VenuePin* nearest = nullptr;
    for (const VenuePin* pin : Map()->Pins()) {
      const double distance = Meters(pin->Where());
      if (!pin->isDynamic && distance >= meters && (!nearest || distance < Meters(nearest->Where())))
        nearest = pin;
    }
    return nearest;
  }
  static QString Name(const VenuePin* pin) { return pin->point.properties.name; }

  // Turns the map until the place is in view.
  void LookAt(GeoPoint place) const {
    for (double turn = DirectionTo(place); std::abs(turn) > 10; turn = DirectionTo(place)) {
      const double distance = std::clamp(turn * 10, -700.0, 700.0);
      phone_.GetHand().Drag({768 + distance / 2, 900}, {768 - distance / 2, 900});
      phone_.Wait(1);
    }
  }
  // Walks with the arrow keys until the place is at most `meters` away.
  void WalkTo(GeoPoint place, double meters) const {
    for (int steps = 0; Meters(place) > meters && steps < 200; ++steps) {
      constexpr Qt::Key keys[] = {Qt::Key_Up, Qt::Key_Right, Qt::Key_Down, Qt::Key_Left};
      phone_.Press(keys[(std::lround(DirectionTo(place) / 90) + 4) % 4], 1);
    }
  }

  // Moves the user to the place instantly, for tests that aren't about walking.
  void Teleport(GeoPoint to) const {
    const double north = to.latitude - Location::Last().latitude,
                 east = (to.longitude - Location::Last().longitude) * qCos(qDegreesToRadians(to.latitude));
    Location::Walk(qRadiansToDegrees(std::atan2(east, north)), std::hypot(east, north) * Maps::longitudeKm);
    phone_.Wait(1);
  }

  // Moves the user close enough to the venue to catch its card, and turns the map toward it.
  void StandBefore(const VenuePin* venue) const {
    Teleport({venue->Where().latitude - 0.0004, venue->Where().longitude});
    LookAt(venue->Where());
  }

  int Sleeves() const { return phone_.Count("select b_cvrs from user where id = ?"); }
  int HardCovers() const { return phone_.Count("select i_cvrs from user where id = ?"); }

  // Checks that the user is back on the map and can use it, and that it shows how many covers they have left.
  void HasSettled() const {
    phone_.Wait(2);
    ASSERT_TRUE(Scene());
    EXPECT_EQ(Scene()->uimanger->GetState(), CardHunterUiManager::Map);
    EXPECT_FALSE(Scene()->uimanger->IsCovered());
    EXPECT_FALSE(LoadingSpinner::IsLoaderIsRunning());
    EXPECT_TRUE(Map()->camera->isEnabled());
    EXPECT_EQ(Scene()->BaseCovers(), Sleeves());
    EXPECT_EQ(Scene()->InsertCovers(), HardCovers());
    phone_.Sees(QString("%1 Sleeves").arg(Sleeves())).Sees(QString("%1 Hard\ncovers").arg(HardCovers()));
  }

 private:
  // Returns the direction to the place, in degrees clockwise from the camera's heading.
  static double DirectionTo(GeoPoint place) {
    const QVector3D offset =
        Map()->GetPixelPostionFromLatLng(place) - Map()->GetPixelPostionFromLatLng(Map()->Current());
    return std::remainder(qRadiansToDegrees(std::atan2(offset.x(), -offset.z())) - Map()->GetLens().Heading(),
                          360);
  }
  Phone& phone_;
};
