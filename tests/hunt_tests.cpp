#include <cmath>

#include "cardhunter/scene_camera.h"
#include "tests/hunter.h"

// The image of the ground and the items on it must match.
TEST(SceneCamera, PlacesItemsWhereTheGroundShowsThem) {
  const QPointF middle(768, 1600);
  for (const auto& [heading, pitch] : {std::pair{0.0, 36.0}, {130.0, 20.0}, {-400.0, 80.0}}) {
    const QQuaternion turn = SceneCamera::RotationOf(heading, pitch);
    const SceneCamera lens{QVector3D(4, 0, 7) + turn.rotatedVector({0, 0, 10}), turn, middle};
    EXPECT_NEAR(lens.Project({4, 0, 7})->place.x(), middle.x(), 0.1);
    EXPECT_NEAR(lens.Project({4, 0, 7})->place.y(), middle.y(), 0.1);
    const QVector3D thing(5, 0, 5);
    const QPointF seen = lens.Project(thing)->place, shown = lens.Ground().map(QPointF(thing.x(), thing.z()));
    EXPECT_NEAR(seen.x(), shown.x(), 0.1);
    EXPECT_NEAR(seen.y(), shown.y(), 0.1);
    EXPECT_FALSE(lens.Project(lens.eye + turn.rotatedVector({0, 0, 5}))) << "the point is behind the camera";
  }
  EXPECT_GT(SceneCamera({0, 0, 0}, SceneCamera::RotationOf(90, 0), middle).Project({10, 0, 1})->place.x(),
            middle.x())
      << "south is on the right";
}

TEST(CardHunt, OpensTheMap) {
  Phone phone;
  phone.PlayAsDemo().Tap("Card Hunter").Wait(3).Picture("hunt-map").DoesNotSee("PLAY NOW");
  ASSERT_TRUE(Hunter::Scene());
  EXPECT_TRUE(Hunter::Map()->isVisible());
  EXPECT_TRUE(Hunter::Venue()) << "there is a venue";
}
