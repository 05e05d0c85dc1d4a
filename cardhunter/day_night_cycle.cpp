#include "cardhunter/day_night_cycle.h"

#include <algorithm>

#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/stage.h"

// Each entry contains the hour; the colors of the haze, overlay, towers, clouds and sky (five, from top to
// bottom); and the intensity of the stars, moon, windows and daylight.
const DayNightCycle::Lighting DayNightCycle::schedule[] = {
    {0,
     {"#2a3d6e", "#60040818", "#16234a", "#304a6a9a", "#050818", "#0a1230", "#141f4a", "#22335f", "#3d5488"},
     {1, 1, 1, 0}},
    {4.5,
     {"#2a3d6e", "#60040818", "#16234a", "#304a6a9a", "#050818", "#0a1230", "#141f4a", "#22335f", "#3d5488"},
     {1, 0.6, 0.6, 0}},
    {6,
     {"#d8a9a4", "#20e070b0", "#8f7896", "#c0ffd8c0", "#27447f", "#5a76b0", "#a39cc0", "#eab4a6", "#ffdcae"},
     {0.1, 0, 0.2, 0.5}},
    {8.5,
     {"#bcdcec", "#009cc8ec", "#86aecc", "#e0ffffff", "#2567b4", "#4b8fd2", "#7fb9e6", "#b5dcf2", "#eef4ea"},
     {0, 0, 0, 1}},
    {16,
     {"#bcdcec", "#009cc8ec", "#86aecc", "#e0ffffff", "#2567b4", "#4b8fd2", "#7fb9e6", "#b5dcf2", "#eef4ea"},
     {0, 0, 0, 1}},
    {18,
     {"#e0a08e", "#1ce06aa0", "#a06a80", "#d0ffd0a0", "#27447f", "#5870a8", "#b08fb0", "#f0a890", "#ffd59a"},
     {0.1, 0, 0.2, 0.5}},
    {19,
     {"#d8809a", "#000b1020", "#a4587e", "#60ff9aa0", "#0d1433", "#2c2f6e", "#77478f", "#d9708a", "#ffa596"},
     {0.8, 0, 0.6, 0}},
    {20.5,
     {"#b06a98", "#100b1020", "#7c4478", "#50e08090", "#0b112e", "#242862", "#5f3c86", "#b85c88", "#f09094"},
     {1, 0, 0.9, 0}},
    {21.3,
     {"#54437e", "#300a0c24", "#35295a", "#406a4a86", "#070c22", "#131a42", "#2b2a62", "#544080", "#84609c"},
     {1, 0.4, 1, 0}},
    {22,
     {"#2a3d6e", "#60040818", "#16234a", "#304a6a9a", "#050818", "#0a1230", "#141f4a", "#22335f", "#3d5488"},
     {1, 1, 1, 0}},
    {24,
     {"#2a3d6e", "#60040818", "#16234a", "#304a6a9a", "#050818", "#0a1230", "#141f4a", "#22335f", "#3d5488"},
     {1, 1, 1, 0}},
};

DayNightCycle::DayNightCycle(QObject* parent) : QObject(parent) {
  ReadClock();
  Stage::Get()->onPause.Listen({this, [this] { ReadClock(); }});
  Stage::Get()->onResume.Listen({this, [this] { ReadClock(); }});
  constexpr double kMinutesPerHour = 60;
  Frames::Every(this, kMinutesPerHour, [this] { SetCurrentTime(currentTime_ + 1 / kMinutesPerHour); });
}

void DayNightCycle::ReadClock() {
  const QTime time = Clock::Local().time();
  SetCurrentTime(time.hour() + time.minute() / 60.0);
}

void DayNightCycle::SetCurrentTime(double hours) {
  currentTime_ = hours > 24 ? 0 : hours;
  const Lighting* to = std::ranges::upper_bound(schedule, currentTime_, {}, &Lighting::hour);
  if (to == std::end(schedule)) --to;
  const Lighting* from = to - 1;
  const float progress = float((currentTime_ - from->hour) / (to->hour - from->hour));
  const auto blend = [progress](const QColor& a, const QColor& b) {
    const auto interpolate = [progress](float x, float y) { return x + (y - x) * progress; };
    return QColor::fromRgbF(interpolate(a.redF(), b.redF()), interpolate(a.greenF(), b.greenF()),
                            interpolate(a.blueF(), b.blueF()), interpolate(a.alphaF(), b.alphaF()));
  };
  for (int i = 0; i < kColorCount; ++i) current_.colors[i] = blend(from->colors[i], to->colors[i]);
  for (int i = 0; i < kLevelCount; ++i)
    current_.levels[i] = from->levels[i] + (to->levels[i] - from->levels[i]) * progress;
  emit changed();
}
