#include <cmath>

#include "cardhunter/lens.h"
#include "tests/hunter.h"

// The image of the ground and the items on it must match.
TEST(SceneCamera, PlacesItemsWhereTheGroundShowsThem) {
  const QPointF middle(768, 1600);
  for (const auto& [heading, pitch] : {std::pair{0.0, 36.0}, {130.0, 20.0}, {-400.0, 80.0}}) {
    const QQuaternion turn = Lens::Turned(heading, pitch);
    const Lens lens{QVector3D(4, 0, 7) + turn.rotatedVector({0, 0, 10}), turn, middle};
    EXPECT_NEAR(lens.See({4, 0, 7})->place.x(), middle.x(), 0.1);
    EXPECT_NEAR(lens.See({4, 0, 7})->place.y(), middle.y(), 0.1);
    const QVector3D thing(5, 0, 5);
    const QPointF seen = lens.See(thing)->place, shown = lens.Ground().map(QPointF(thing.x(), thing.z()));
    EXPECT_NEAR(seen.x(), shown.x(), 0.1);
    EXPECT_NEAR(seen.y(), shown.y(), 0.1);
    EXPECT_FALSE(lens.See(lens.eye + turn.rotatedVector({0, 0, 5}))) << "the point is behind the camera";
  }
  EXPECT_GT(Lens({0, 0, 0}, Lens::Turned(90, 0), middle).See({10, 0, 1})->place.x(), middle.x())
      << "south is on the right";
}

TEST(CardHunt, OpensTheMap) {
  Phone phone;
  phone.PlayAsDemo().Tap("Card Hunter").Wait(3).Picture("hunt-map").DoesNotSee("PLAY NOW");
  ASSERT_TRUE(Hunter::Scene());
  EXPECT_TRUE(Hunter::Map()->isVisible());
  EXPECT_TRUE(Hunter::Venue()) << "there is a venue";
}
