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

TEST(TownMap, ImagesOfOverlappingAreasMatch) {
  constexpr double kMetersPerPixel = 1.2;
  constexpr int kSize = 300, kEast = 150, kSouth = 75;
  for (const auto& [latitude, longitude] : {std::pair{0.1, 32.5}, {-33.9, 18.4}, {64.1, -179.9}}) {
    const QImage first = Town::Draw(latitude, longitude, kMetersPerPixel, {kSize, kSize}),
                 second = Town::Draw(latitude - kSouth * kMetersPerPixel / GeoPoint::kMetersPerDegree,
                                     longitude + kEast * kMetersPerPixel / GeoPoint::kMetersPerDegree,
                                     kMetersPerPixel, {kSize, kSize});
    int differing = 0;
    for (int y = kSouth; y < kSize; ++y)
      for (int x = kEast; x < kSize; ++x)
        differing += Difference(first.pixel(x, y), second.pixel(x - kEast, y - kSouth)) > 60;
    EXPECT_LT(differing, (kSize - kEast) * (kSize - kSouth) / 200) << latitude;
  }
}

TEST(TownMap, RejectsInvalidRequests) {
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
  for (const auto& [parameter, value, status] : cases) {
    auto query = good;
    query[parameter] = value;
    EXPECT_EQ(Town::Answer(query).status, status) << parameter << " " << value;
  }
}

// Compares the ground on the screen with the image that the server draws.
TEST(HuntGround, DrawsTheTownMapInPerspective) {
  Phone phone;
  QQuickItem* canvas = Stage::Get()->Canvas();
  MapGround ground(canvas);
  ground.setSize(canvas->size());
  ground.setZ(1000);
  for (const auto& [position, heading, pitch, distance] : {std::tuple{GeoPoint{0.1, 32.5}, 0, 40, 20},
                                                           {GeoPoint{-33.9, 18.4}, 130, 30, 15},
                                                           {GeoPoint{64.1, 179.9}, -60, 80, 8}}) {
    const QQuaternion rotation = SceneCamera::RotationOf(heading, pitch);
    const SceneCamera camera{rotation.rotatedVector({0, 0, float(distance)}), rotation, {768, 1600}};
    constexpr double kMetersPerUnit = 19.10925;
    ground.setProperty("groundTransform", camera.GroundTransform(1 / kMetersPerUnit));
    ground.Load(position);
    phone.Wait(5);
    const QImage shown = Stage::Get()->Window()->grabWindow();
    constexpr double kMetersPerPixel = 1.2;
    const QImage town = Town::Draw(position.latitude, position.longitude, kMetersPerPixel, {400, 400});
    int matching = 0, compared = 0;
    for (int y = 5; y < 400; y += 10) {
      for (int x = 5; x < 400; x += 10) {
        const auto point = camera.Project({float((x - 200) * kMetersPerPixel / kMetersPerUnit), 0,
                                           float((y - 200) * kMetersPerPixel / kMetersPerUnit)});
        const QPoint pixel = point ? (point->position * canvas->scale()).toPoint() : QPoint(-1, -1);
        if (!shown.rect().contains(pixel)) continue;
        ++compared;
        matching += Difference(shown.pixel(pixel), town.pixel(x, y)) < 40;
      }
    }
    EXPECT_GT(compared, 100) << heading;
    EXPECT_GT(matching, compared * 0.8) << heading;
  }
}

TEST(HuntGround, GetsDarkerAtNight) {
  Phone phone;
  MapGround ground(Stage::Get()->Canvas());
  ground.setSize(Stage::Get()->Canvas()->size());
  ground.setZ(1000);
  const QQuaternion down = SceneCamera::RotationOf(0, 80);
  ground.setProperty("groundTransform",
                     SceneCamera{down.rotatedVector({0, 0, 8}), down, {768, 1600}}.GroundTransform(0.05));
  ground.Load({0.1, 32.5});
  phone.Wait(5);
  const auto brightness = [] {
    const QImage shown = Stage::Get()->Window()->grabWindow();
    return qGray(shown.scaled(1, 1, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).pixel(0, 0));
  };
  const int before = brightness();
  EXPECT_GT(before, 20);
  ground.setProperty("overlay", QColor(0, 0, 0, 128));
  phone.Wait(5);
  EXPECT_NEAR(brightness(), before / 2, 2);
}
