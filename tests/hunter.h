#pragma once
#include <cmath>

#include "api/me.h"
#include "cardhunter/ar_view_controller.h"
#include "cardhunter/maps.h"
#include "engine/preferences.h"
#include "gameserver/database.h"
#include "shell/waiting.h"
#include "tests/phone.h"

// Somebody on the hunt's map, who knows where its venues stand.
class Hunter {
 public:
  explicit Hunter(Phone& phone, Place start = {0.102, 32.502}, bool knowsTips = true) : phone_(phone) {
    phone.PlayAsDemo();
    Preferences::Set("SimulatedPlace", QString("%1 %2").arg(start.latitude).arg(start.longitude));
    if (!knowsTips) Preferences::Delete("CardHunterTutorial");
    phone.Tap("Card Hunter").Wait(2);
  }

  static CardHunterController* Scene() { return CardHunterController::Get(); }
  static Maps* Map() { return Scene()->uimanger->map(); }
  static double Metres(Place to) {
    return Map()->GetPixelPostionFromLatLng(to).distanceToPoint(
               Map()->GetPixelPostionFromLatLng(Map()->Current())) *
           Maps::metersPerPixel;
  }
  // The nearest one that is at least so far away.
  static const VenuePin* Venue(double metres = 0) {
    const VenuePin* nearest = nullptr;
    for (const VenuePin* pin : Map()->Pins()) {
      const double far = Metres(pin->Where());
      if (!pin->isDynamic && far >= metres && (!nearest || far < Metres(nearest->Where()))) nearest = pin;
    }
    return nearest;
  }
  static QString Name(const VenuePin* pin) { return pin->point.properties.name; }

  // Turns the view until he sees it.
  void LookAt(Place place) const {
    for (double turn = Aside(place); std::abs(turn) > 10; turn = Aside(place)) {
      const double way = std::clamp(turn * 10, -700.0, 700.0);
      phone_.GetHand().Drag({768 + way / 2, 900}, {768 - way / 2, 900});
      phone_.Wait(1);
    }
  }
  // By the arrow keys, until he is so near.
  void WalkTo(Place place, double metres) const {
    for (int steps = 0; Metres(place) > metres && steps < 200; ++steps) {
      constexpr Qt::Key keys[] = {Qt::Key_Up, Qt::Key_Right, Qt::Key_Down, Qt::Key_Left};
      phone_.Press(keys[(std::lround(Aside(place) / 90) + 4) % 4], 1);
    }
  }

  // At once, for what is no matter of walking.
  void Beam(Place to) const {
    const double north = to.latitude - Location::Last().latitude,
                 east = (to.longitude - Location::Last().longitude) * qCos(qDegreesToRadians(to.latitude));
    Location::Walk(qRadiansToDegrees(std::atan2(east, north)), std::hypot(east, north) * Maps::longitudeKm);
    phone_.Wait(1);
  }

  // So near that it has a card for him, and in sight.
  void StandBefore(const VenuePin* venue) const {
    Beam({venue->Where().latitude - 0.0004, venue->Where().longitude});
    LookAt(venue->Where());
  }

  int Count(const char* sql) const {  // the question mark stands for him
    int count = 0;
    phone_.Server().Visit([&](Database& db) { count = int(db.Number(sql, {Me().user_id})); });
    return count;
  }

  int Sleeves() const { return Count("select b_cvrs from user where id = ?"); }
  int HardCovers() const { return Count("select i_cvrs from user where id = ?"); }

  // Whatever has become of it: he stands on a living map, and has the covers that he reads.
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
  // How many degrees to the right of where the camera looks.
  static double Aside(Place place) {
    const QVector3D way =
        Map()->GetPixelPostionFromLatLng(place) - Map()->GetPixelPostionFromLatLng(Map()->Current());
    return std::remainder(qRadiansToDegrees(std::atan2(way.x(), -way.z())) - Map()->GetLens().Heading(), 360);
  }
  Phone& phone_;
};
