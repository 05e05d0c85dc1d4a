#include "cardhunter/ar_view_controller.h"
#include "cardhunter/card_hunter_controller.h"
#include "cardhunter/maps.h"
#include "engine/stage.h"
#include "tests/phone.h"

namespace {

Maps* Map() { return FindBelow<Maps>(Stage::Get()->Canvas()); }

// The nearest venue's, or that of one so far away.
QString VenueFrom(double metres) {
  QString name;
  double nearest = 1e9;
  for (VenuePin* pin : Map()->Pins()) {
    const QVector3D way =
        Map()->GetPixelPostionFromLatLng(pin->Where()) - Map()->GetPixelPostionFromLatLng(Map()->Current());
    const double far = way.length() * Maps::metersPerPixel;
    if (far > metres && far < nearest) {
      nearest = far;
      name = pin->point.properties.name;
    }
  }
  return name;
}

}  // namespace

TEST(HuntMap, LeadsFromAPinToTheCapture) {
  Phone phone;
  phone.PlayAsDemo().Tap("Card Hunter").Wait(2);
  phone.Picture("1-begin").Tap(VenueFrom(0)).Wait(0.4).Picture("2-flight").Wait(3).Picture("3-capture");
  EXPECT_EQ(CardHunterController::Get()->uimanger->GetState(), CardHunterUiManager::ArView);
}

TEST(HuntMap, IsWalkedByKeys) {
  Phone phone;
  phone.PlayAsDemo().Tap("Card Hunter").Wait(2);
  const Place begin = Map()->Current();
  phone.Press(Qt::Key_Up, 10).Wait(3).Picture("1-north");
  const Place north = Map()->Current();
  EXPECT_GT((north.latitude - begin.latitude) * Maps::longitudeKm, 140);
  // The camera comes after him, and he still goes where he went.
  phone.Press(Qt::Key_Right, 12).Picture("2-east");
  EXPECT_NEAR(Map()->Current().latitude, north.latitude, 1e-5);
  phone.GetHand().Drag({1000, 800}, {600, 800});
  phone.Wait(1).Picture("3-turned");
}
