#include "engine/location.h"

#include <QStringList>
#include <QtMath>

#include "engine/preferences.h"

namespace {

constexpr char kPlace[] = "SimulatedPlace";
constexpr double kMetresPerDegree = 111320;

bool isOn = false;
Place place;
double heading = 0;

}  // namespace

void Location::Start() {
  isOn = true;
  // Near the equator, where a degree is as long to the east as it is to the north.
  const QStringList kept = Preferences::Text(kPlace, "0.102 32.502").split(' ');
  place = {kept.value(0).toDouble(), kept.value(1).toDouble()};
}

void Location::Stop() {
  if (!isOn) return;
  isOn = false;
  Preferences::Set(kPlace, QString("%1 %2").arg(place.latitude, 0, 'f', 7).arg(place.longitude, 0, 'f', 7));
}

Location::State Location::GetState() { return isOn ? simulated : State::Off; }
Place Location::Last() { return place; }
double Location::Heading() { return heading; }

void Location::Walk(double way, double metres) {
  heading = way;
  const double degrees = metres / kMetresPerDegree, turn = qDegreesToRadians(way);
  place.latitude += degrees * qCos(turn);
  place.longitude += degrees * qSin(turn) / qCos(qDegreesToRadians(place.latitude));
}
