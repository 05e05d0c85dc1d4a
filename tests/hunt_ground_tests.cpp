#include <cmath>

#include "api/settings.h"
#include "cardhunter/map_ground.h"
#include "cardhunter/scene_camera.h"
#include "engine/location.h"
#include "engine/stage.h"
#include "gameserver/town.h"
#include "tests/phone.h"

namespace {

int Difference(QRgb a, QRgb b) {
  return std::abs(qRed(a) - qRed(b)) + std::abs(qGreen(a) - qGreen(b)) + std::abs(qBlue(a) - qBlue(b));
}

}  // namespace

TEST(Town, ContinuesSeamlesslyFromImageToImage) {
  constexpr double kMetersPerDot = 1.2;
  constexpr int kSize = 300, kEast = 150, kSouth = 75;
  for (const auto& [latitude, longitude] : {std::pair{0.1, 32.5}, {-33.9, 18.4}, {64.1, -179.9}}) {
    const QImage one = Town::Draw(latitude, longitude, kMetersPerDot, {kSize, kSize}),
                 next = Town::Draw(latitude - kSouth * kMetersPerDot / GeoPoint::kMetersPerDegree,
                                   longitude + kEast * kMetersPerDot / GeoPoint::kMetersPerDegree,
                                   kMetersPerDot, {kSize, kSize});
    int differing = 0;
    for (int y = kSouth; y < kSize; ++y)
      for (int x = kEast; x < kSize; ++x)
        differing += Difference(one.pixel(x, y), next.pixel(x - kEast, y - kSouth)) > 60;
    EXPECT_LT(differing, (kSize - kEast) * (kSize - kSouth) / 200) << latitude;
  }
}

TEST(Town, IsDrawnOnlyForValidRequests) {
  const QMap<QString, QString> good = {{"center", "0.1,32.5"},
                                       {"zoom", "17"},
                                       {"scale", "2"},
                                       {"size", "64x32"},
                                       {"key", Settings::ServiceKey("Map")}};
  const HttpReply reply = Town::Answer(good);
  EXPECT_EQ(reply.status, 200);
  EXPECT_EQ(QImage::fromData(reply.body).size(), QSize(128, 64));
  const std::tuple<const char*, const char*, int> cases[] = {
      {"key", "", 403},         {"key", "guess", 403},
      {"center", "0.1", 400},   {"center", "north,east", 400},
      {"center", "nan,0", 400}, {"center", "91,0", 400},
      {"zoom", "1", 400},       {"zoom", "99", 400},
      {"scale", "1000", 400},   {"size", "90000x90000", 400},
      {"size", "-5x5", 400},    {"size", "", 400}};
  for (const auto& [what, value, status] : cases) {
    auto query = good;
    query[what] = value;
    EXPECT_EQ(Town::Answer(query).status, status) << what << " " << value;
  }
}

// Compares the ground on the screen with the image that the server draws.
TEST(HuntGround, ShowsTheTownInTheRightPerspective) {
  Phone phone;
  QQuickItem* canvas = Stage::Get()->Canvas();
  MapGround ground(canvas);
  ground.setSize(canvas->size());
  ground.setZ(1000);
  for (const auto& [place, heading, pitch, far] : {std::tuple{GeoPoint{0.1, 32.5}, 0, 40, 20},
                                                   {GeoPoint{-33.9, 18.4}, 130, 30, 15},
                                                   {GeoPoint{64.1, 179.9}, -60, 80, 8}}) {
    const QQuaternion turn = SceneCamera::RotationOf(heading, pitch);
    const SceneCamera lens{turn.rotatedVector({0, 0, float(far)}), turn, {768, 1600}};
    constexpr double kUnit = 19.10925;
    ground.setProperty("groundTransform", lens.Ground(1 / kUnit));
    ground.Load(place);
    phone.Wait(5);
    const QImage shown = Stage::Get()->Window()->grabWindow();
    constexpr double kMetersPerDot = 1.2;
    const QImage town = Town::Draw(place.latitude, place.longitude, kMetersPerDot, {400, 400});
    int agreeing = 0, seen = 0;
    for (int y = 5; y < 400; y += 10) {
      for (int x = 5; x < 400; x += 10) {
        const auto sight = lens.Project(
            {float((x - 200) * kMetersPerDot / kUnit), 0, float((y - 200) * kMetersPerDot / kUnit)});
        const QPoint dot = sight ? (sight->place * canvas->scale()).toPoint() : QPoint(-1, -1);
        if (!shown.rect().contains(dot)) continue;
        ++seen;
        agreeing += Difference(shown.pixel(dot), town.pixel(x, y)) < 40;
      }
    }
    EXPECT_GT(seen, 100) << heading;
    EXPECT_GT(agreeing, seen * 0.8) << heading;
  }
}

TEST(HuntGround, GetsDarkerAtNight) {
  Phone phone;
  MapGround ground(Stage::Get()->Canvas());
  ground.setSize(Stage::Get()->Canvas()->size());
  ground.setZ(1000);
  const QQuaternion down = SceneCamera::RotationOf(0, 80);
  ground.setProperty("groundTransform", SceneCamera{down.rotatedVector({0, 0, 8}), down, {768, 1600}}.Ground(0.05));
  ground.Load({0.1, 32.5});
  phone.Wait(5);
  const auto brightness = [] {
    const QImage shown = Stage::Get()->Window()->grabWindow();
    return qGray(shown.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0));
  };
  const int before = brightness();
  EXPECT_GT(before, 20);
  ground.setProperty("veil", QColor(0, 0, 0, 128));
  phone.Wait(5);
  EXPECT_NEAR(brightness(), before / 2, 2);
}
