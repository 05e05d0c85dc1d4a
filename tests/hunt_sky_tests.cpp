#include "cardhunter/day_night_cycle.h"
#include "engine/clock.h"
#include "engine/stage.h"
#include "tests/hunter.h"
#include "tests/pass_time.h"
#include "tests/phone.h"

TEST(HuntSky, MatchesTheTimeOfDay) {
  Phone phone;
  DayNightCycle day;
  const int hour = Clock::Local().time().hour();
  EXPECT_EQ(day.CurrentTime(), hour);
  Pass(121);
  EXPECT_NEAR(day.CurrentTime(), hour + 2 / 60.0, 1e-6);
  Stage::Get()->Pause();
  Clock::Advance(5 * 3600'000);
  Stage::Get()->Resume();
  EXPECT_EQ(day.CurrentTime(), (hour + 5) % 24);
  day.SetCurrentTime(24.01);
  EXPECT_EQ(day.CurrentTime(), 0) << "the next day starts";

  // The brightness changes gradually all day long, also at midnight.
  const auto bright = [&](double time) {
    day.SetCurrentTime(time);
    return day.property("haze").value<QColor>().lightnessF();
  };
  EXPECT_GT(bright(12), 2 * bright(0));
  for (double time = 0; time < 24; time += 0.1) EXPECT_NEAR(bright(time), bright(time + 0.1), 0.06) << time;
}

TEST(HuntSky, RotatesSlowlyWhileTheMapIsVisible) {
  Phone phone;
  const Hunter hunter(phone);
  const auto turned = [&](double seconds) {
    const double before = hunter.Map()->property("skyboxrotation").toDouble();
    phone.Wait(seconds);
    return hunter.Map()->property("skyboxrotation").toDouble() - before;
  };
  EXPECT_NEAR(turned(10), 10, 0.3);
  Stage::Get()->Pause();
  EXPECT_EQ(turned(10), 0);
  Stage::Get()->Resume();
  EXPECT_GT(turned(1), 0);
}
