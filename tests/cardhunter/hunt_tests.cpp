#include <cmath>

#include "cardhunter/scene_camera.h"
#include "tests/hunter.h"

// The ground and the items on it are drawn separately, so the camera must project both to matching positions.
TEST(HuntCamera, ProjectsItemsAndGroundConsistently) {
  const QPointF middle(768, 1600);
  for (const auto& [heading, pitch] : {std::pair{0.0, 36.0}, {130.0, 20.0}, {-400.0, 80.0}}) {
    const QQuaternion rotation = SceneCamera::RotationOf(heading, pitch);
    const SceneCamera camera{QVector3D(4, 0, 7) + rotation.rotatedVector({0, 0, 10}), rotation, middle};
    EXPECT_NEAR(camera.Project({4, 0, 7})->position.x(), middle.x(), 0.1);
    EXPECT_NEAR(camera.Project({4, 0, 7})->position.y(), middle.y(), 0.1);
    const QVector3D point(5, 0, 5);
    const QPointF projected = camera.Project(point)->position,
                  onGround = camera.GroundTransform().map(QPointF(point.x(), point.z()));
    EXPECT_NEAR(projected.x(), onGround.x(), 0.1);
    EXPECT_NEAR(projected.y(), onGround.y(), 0.1);
    EXPECT_FALSE(camera.Project(camera.eye + rotation.rotatedVector({0, 0, 5})))
        << "the point is behind the camera";
  }
  EXPECT_GT(SceneCamera({0, 0, 0}, SceneCamera::RotationOf(90, 0), middle).Project({10, 0, 1})->position.x(),
            middle.x())
      << "south is on the right";
}

TEST(CardHunt, CanBeOpenedFromTheHomeScreen) {
  Phone phone;
  phone.PlayAsDemo().Tap("Card Hunter").Wait(3).Picture("hunt-map").DoesNotSee("PLAY NOW");
  ASSERT_TRUE(Hunter::Scene());
  EXPECT_TRUE(Hunter::Map()->isVisible());
  EXPECT_TRUE(Hunter::Venue()) << "there is a venue";
}
