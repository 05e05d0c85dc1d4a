#include <gtest/gtest.h>

#include <QObject>
#include <QTest>

#include "engine/callback.h"
#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/task.h"
#include "tests/pass_time.h"

namespace {

Task CountTo(int* count, int end) {
  while (*count < end) {
    co_await Seconds(1);
    ++*count;
  }
}

Task Twice(int* count) {
  co_await CountTo(count, 2);
  *count = 100;
  co_await NextFrame();
  *count = 101;
}

}  // namespace

// By the running clock, unlike all else here: nobody may have taken it over yet.
TEST(Frames, WhatIsPlannedRunsAfterTheCallThatPlansIt) {
  if (Clock::IsTakenOver()) GTEST_SKIP();
  QObject owner;
  int count = 0;
  const auto plan = [&] {
    const int before = count;
    Frames::Next(&owner, [&] { ++count; });
    EXPECT_EQ(count, before);
  };
  plan();
  Frames::SetTimeScale(1);
  EXPECT_EQ(count, 0);
  Frames::Next(&owner, plan);
  EXPECT_TRUE(QTest::qWaitFor([&] { return count == 2; }));
}

TEST(Frames, WhatWaitsEndsWithItsOwner) {
  Clock::TakeOver(1'000'000);
  int ticks = 0, late = 0, told = 0;
  Callback<> callback;
  {
    QObject owner;
    Frames::Every(&owner, 1, [&] { ++ticks; });
    Frames::After(&owner, 5, [&] { ++late; });
    callback = {&owner, [&] { ++told; }};
    callback();
    Pass(3.1);
  }
  callback();
  Pass(3);
  EXPECT_EQ(ticks, 3);
  EXPECT_EQ(late, 0);
  EXPECT_EQ(told, 1);
}

TEST(Frames, ABeatMakesUpForAStumbleButNotForDays) {
  Clock::TakeOver(1'000'000);
  QObject owner;
  int ticks = 0;
  Frames::Every(&owner, 1, [&] { ++ticks; });
  for (const auto& [frozen, beats] : {std::pair(3000, 3), std::pair(3 * 86'400'000, 4)}) {
    Clock::Advance(frozen);
    Pass(0.5);
    EXPECT_EQ(ticks, beats);
  }
}

TEST(Frames, TasksWaitForEachOtherAndDieWithTheirOwner) {
  Clock::TakeOver(1'000'000);
  int finished = 0, cut = 0;
  QObject lives;
  RunTask(&lives, Twice(&finished));
  {
    QObject dies;
    RunTask(&dies, Twice(&cut));
    Pass(1.5);
  }
  Pass(3);
  EXPECT_EQ(finished, 101);
  EXPECT_EQ(cut, 1);
}
