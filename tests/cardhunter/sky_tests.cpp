#include <cmath>

#include "cardhunter/day_night_cycle.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "tests/hunter.h"
#include "tests/pass_time.h"
#include "tests/phone.h"

TEST(HuntSky, MatchesTheTimeOfDay) {
  Phone phone;
  DayNightCycle cycle;
  const double hour = Clock::Local().time().msecsSinceStartOfDay() / 3600'000.0;
  EXPECT_EQ(cycle.CurrentTime(), hour);
  Pass(121);
  EXPECT_NEAR(cycle.CurrentTime(), hour + 2 / 60.0, 1e-6);
  Stage::Get()->Pause();
  Clock::Advance(5 * 3600'000);
  Stage::Get()->Resume();
  EXPECT_NEAR(cycle.CurrentTime(), std::fmod(hour + 5 + 2 / 60.0, 24), 1e-6);
  cycle.SetCurrentTime(24.01);
  EXPECT_EQ(cycle.CurrentTime(), 0) << "the next day starts";

  // The brightness changes gradually, even at midnight.
  const auto brightness = [&](double time) {
    cycle.SetCurrentTime(time);
    return cycle.property("haze").value<QColor>().lightnessF();
  };
  EXPECT_GT(brightness(12), 2 * brightness(0));
  for (double time = 0; time < 24; time += 0.1)
    EXPECT_NEAR(brightness(time), brightness(time + 0.1), 0.06) << time;
}

TEST(HuntSky, RotatesSlowlyWhileTheMapIsVisible) {
  Phone phone;
  const Hunter hunter(phone);
  const auto measureRotation = [&](double seconds) {
    const double before = hunter.Map()->property("skyboxrotation").toDouble();
    phone.Wait(seconds);
    return hunter.Map()->property("skyboxrotation").toDouble() - before;
  };
  EXPECT_NEAR(measureRotation(10), 10, 0.3);
  Stage::Get()->Pause();
  EXPECT_EQ(measureRotation(10), 0);
  Stage::Get()->Resume();
  EXPECT_GT(measureRotation(1), 0);
}
