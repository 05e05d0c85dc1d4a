#include "cardhunter/day_night_cycle.h"

#include <algorithm>

#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/stage.h"

const DayNightCycle::Light DayNightCycle::lights[] = {
    {0, {"#050818", "#0a1230", "#141f4a", "#22335f", "#3d5488"}, "#2a3d6e", "#101a3a", "#60040818", 1},
    {5, {"#0a1130", "#1c2752", "#3c4678", "#7a6a94", "#c98f94"}, "#70658e", "#2b3260", "#48081028", 0.6},
    {6.5, {"#27447f", "#5a76b0", "#a39cc0", "#eab4a6", "#ffdcae"}, "#d8a9a4", "#8f7896", "#20ffb090", 0},
    {9, {"#2567b4", "#4b8fd2", "#7fb9e6", "#b5dcf2", "#eef4ea"}, "#bcdcec", "#86aecc", "#309cc8ec", 0},
    {16, {"#2567b4", "#4b8fd2", "#7fb9e6", "#b5dcf2", "#eef4ea"}, "#bcdcec", "#86aecc", "#309cc8ec", 0},
    {18, {"#27447f", "#5870a8", "#b08fb0", "#f0a890", "#ffd59a"}, "#e0a08e", "#a06a80", "#20ffb070", 0},
    {19, {"#0d1433", "#2c2f6e", "#77478f", "#d9708a", "#ffa596"}, "#d8809a", "#a4587e", "#000b1020", 0.8},
    {20, {"#0d1433", "#2c2f6e", "#77478f", "#d9708a", "#ffa596"}, "#d8809a", "#a4587e", "#000b1020", 0.8},
    {22, {"#050818", "#0a1230", "#141f4a", "#22335f", "#3d5488"}, "#2a3d6e", "#101a3a", "#60040818", 1},
    {24, {"#050818", "#0a1230", "#141f4a", "#22335f", "#3d5488"}, "#2a3d6e", "#101a3a", "#60040818", 1},
};

DayNightCycle::DayNightCycle(QObject* parent) : QObject(parent) {
  ReadClock();
  Stage::Get()->onPause.Listen({this, [this] { ReadClock(); }});
  Stage::Get()->onResume.Listen({this, [this](double) { ReadClock(); }});
  constexpr double kMinute = 60;
  Frames::Every(this, kMinute, [this] { SetCurrentTime(currentTime_ + 1 / kMinute); });
}

void DayNightCycle::ReadClock() { SetCurrentTime(Clock::Local().time().hour()); }

void DayNightCycle::SetCurrentTime(double hours) {
  currentTime_ = hours > 24 ? 0 : hours;
  const Light* to = std::ranges::upper_bound(lights, currentTime_, {}, &Light::hour);
  if (to == std::end(lights)) --to;
  const Light* from = to - 1;
  const float part = float((currentTime_ - from->hour) / (to->hour - from->hour));
  const auto blend = [part](const QColor& a, const QColor& b) {
    const auto at = [part](float x, float y) { return x + (y - x) * part; };
    return QColor::fromRgbF(at(a.redF(), b.redF()), at(a.greenF(), b.greenF()), at(a.blueF(), b.blueF()),
                            at(a.alphaF(), b.alphaF()));
  };
  for (int i = 0; i < 5; ++i) light_.sky[i] = blend(from->sky[i], to->sky[i]);
  light_.haze = blend(from->haze, to->haze);
  light_.towers = blend(from->towers, to->towers);
  light_.veil = blend(from->veil, to->veil);
  light_.stars = from->stars + (to->stars - from->stars) * part;
  emit changed();
}
