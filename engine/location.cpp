#include "engine/location.h"

#include <QCompass>
#include <QGeoPositionInfoSource>
#include <QStringList>
#include <QtMath>
#include <memory>

#include "engine/preferences.h"

namespace {

constexpr char kSavedPosition[] = "SimulatedPlace";

bool isStarted = false;
GeoPoint thePosition;
double theHeading = 0;

// Provides the position and heading on phones. Not used on desktop.
struct Sensors {
  const std::unique_ptr<QGeoPositionInfoSource> source{QGeoPositionInfoSource::createDefaultSource(nullptr)};
  QCompass compass;
  Location::State state = Location::State::Failed;

  Sensors() {
    QObject::connect(&compass, &QCompass::readingChanged, &compass,
                     [this] { theHeading = compass.reading()->azimuth(); });
    if (!source) return;
    source->setPreferredPositioningMethods(QGeoPositionInfoSource::AllPositioningMethods);
    QObject::connect(source.get(), &QGeoPositionInfoSource::positionUpdated, source.get(),
                     [this](const QGeoPositionInfo& found) { Take(found); });
    QObject::connect(source.get(), &QGeoPositionInfoSource::errorOccurred, source.get(),
                     [this](QGeoPositionInfoSource::Error error) {
                       // A timeout isn't final: updates continue, and may still find the position.
                       if (error != QGeoPositionInfoSource::UpdateTimeoutError)
                         state = Location::State::Failed;
                     });
  }
  void Take(const QGeoPositionInfo& found) {
    if (!found.isValid()) return;
    thePosition = {found.coordinate().latitude(), found.coordinate().longitude()};
    state = Location::State::Found;
  }
  void Start() {
    compass.start();
    if (!source) return;
    state = Location::State::Seeking;
    source->startUpdates();
    Take(source->lastKnownPosition());
  }
  void Stop() {
    compass.stop();
    if (source) source->stopUpdates();
  }
  static Sensors& Get() {
    static Sensors sensors;
    return sensors;
  }
};

}  // namespace

void Location::Start() {
  isStarted = true;
  if constexpr (kIsPhone) return Sensors::Get().Start();
  // The default position is near the equator, because the venues in the card hunt get closer together toward
  // the poles.
  const QStringList saved = Preferences::Text(kSavedPosition, "0.102 32.502").split(' ');
  thePosition = {saved.value(0).toDouble(), saved.value(1).toDouble()};
}

void Location::Stop() {
  if (!isStarted) return;
  isStarted = false;
  if constexpr (kIsPhone) return Sensors::Get().Stop();
  Preferences::Set(
      kSavedPosition,
      QString("%1 %2").arg(thePosition.latitude, 0, 'f', 7).arg(thePosition.longitude, 0, 'f', 7));
}

Location::State Location::GetState() {
  if (!isStarted) return State::Off;
  if constexpr (kIsPhone) return Sensors::Get().state;
  return simulated;
}

GeoPoint Location::Last() { return thePosition; }
double Location::Heading() { return theHeading; }

void Location::Walk(double heading, double meters) {
  theHeading = heading;
  const double degrees = meters / GeoPoint::kMetersPerDegree, radians = qDegreesToRadians(heading);
  thePosition.latitude += degrees * qCos(radians);
  thePosition.longitude += degrees * qSin(radians) / qCos(qDegreesToRadians(thePosition.latitude));
}
