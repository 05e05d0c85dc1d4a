#include "engine/location.h"

#include <QCompass>
#include <QGeoPositionInfoSource>
#include <QStringList>
#include <QtMath>
#include <memory>

#include "engine/preferences.h"

namespace {

constexpr char kSavedPosition[] = "SimulatedPlace";

bool isOn = false;
GeoPoint place;
double heading = 0;

// The sensors of a phone.
struct Sensors {
  const std::unique_ptr<QGeoPositionInfoSource> places{QGeoPositionInfoSource::createDefaultSource(nullptr)};
  QCompass compass;
  Location::State state = Location::State::Failed;

  Sensors() {
    QObject::connect(&compass, &QCompass::readingChanged, &compass,
                     [this] { heading = compass.reading()->azimuth(); });
    if (!places) return;
    places->setPreferredPositioningMethods(QGeoPositionInfoSource::AllPositioningMethods);
    QObject::connect(places.get(), &QGeoPositionInfoSource::positionUpdated, places.get(),
                     [this](const QGeoPositionInfo& found) { Take(found); });
    QObject::connect(places.get(), &QGeoPositionInfoSource::errorOccurred, places.get(),
                     [this](QGeoPositionInfoSource::Error error) {
                       // After a timeout, the position may still be found.
                       if (error != QGeoPositionInfoSource::UpdateTimeoutError)
                         state = Location::State::Failed;
                     });
  }
  void Take(const QGeoPositionInfo& found) {
    if (!found.isValid()) return;
    place = {found.coordinate().latitude(), found.coordinate().longitude()};
    state = Location::State::Found;
  }
  void Start() {
    compass.start();
    if (!places) return;
    state = Location::State::Seeking;
    places->startUpdates();
    Take(places->lastKnownPosition());
  }
  void Stop() {
    compass.stop();
    if (places) places->stopUpdates();
  }
  static Sensors& Get() {
    static Sensors sensors;
    return sensors;
  }
};

}  // namespace

void Location::Start() {
  isOn = true;
  if constexpr (kIsPhone) return Sensors::Get().Start();
  // The default is near the equator, where a degree of longitude is as long as a degree of latitude.
  const QStringList kept = Preferences::Text(kSavedPosition, "0.102 32.502").split(' ');
  place = {kept.value(0).toDouble(), kept.value(1).toDouble()};
}

void Location::Stop() {
  if (!isOn) return;
  isOn = false;
  if constexpr (kIsPhone) return Sensors::Get().Stop();
  Preferences::Set(kSavedPosition,
                   QString("%1 %2").arg(place.latitude, 0, 'f', 7).arg(place.longitude, 0, 'f', 7));
}

Location::State Location::GetState() {
  if (!isOn) return State::Off;
  if constexpr (kIsPhone) return Sensors::Get().state;
  return simulated;
}

GeoPoint Location::Last() { return place; }
double Location::Heading() { return heading; }

void Location::Walk(double way, double meters) {
  heading = way;
  const double degrees = meters / GeoPoint::kMetersPerDegree, turn = qDegreesToRadians(way);
  place.latitude += degrees * qCos(turn);
  place.longitude += degrees * qSin(turn) / qCos(qDegreesToRadians(place.latitude));
}
