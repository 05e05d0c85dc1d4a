#include "shell/ui/utils.h"

#include <algorithm>
#include <cmath>

namespace {

const struct {
  const char *shortKey, *label;
} kCardParameters[] = {
    {"speed", "SPEED"},        {"skl", "SHOOTING"}, {"pow", "DEFENSE"},
    {"hnds", "BALL_HANDLING"}, {"strn", "PASSING"},
};

}  // namespace

QString Utils::GetCardParamterFormatedString(ECardParameter parameter) {
  return parameter == ECardParameter::none ? QString() : kCardParameters[int(parameter)].label;
}

QString Utils::GetShortKeyCardParameter(const QString& shortKey) {
  for (const auto& parameter : kCardParameters)
    if (shortKey == QLatin1String(parameter.shortKey)) return parameter.label;
  return {};
}

float Utils::getDistanceFromLatLonInKm(float lat1, float lon1, float lat2, float lon2) {
  constexpr float kRadian = 0.017453292F, kEarthRadius = 6371;
  const float lat = std::sin((lat2 - lat1) * kRadian / 2), lon = std::sin((lon2 - lon1) * kRadian / 2);
  const float a = lat * lat + std::cos(lat1 * kRadian) * std::cos(lat2 * kRadian) * lon * lon;
  return kEarthRadius * 2 * std::atan2(std::sqrt(a), std::sqrt(std::max(0.0F, 1 - a)));
}
