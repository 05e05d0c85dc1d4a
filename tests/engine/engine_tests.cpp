#include <gtest/gtest.h>

#include <QObject>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QTest>

#include "app/hand.h"
#include "engine/callback.h"
#include "engine/clock.h"
#include "engine/day.h"
#include "engine/frames.h"
#include "engine/task.h"
#include "engine/web_socket_connection.h"
#include "tests/pass_time.h"
#include "tests/test_server.h"
#include "tests/time_zone.h"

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

// This test and the next one run in real time. They are skipped if another test in this process has taken
// control of the clock.
TEST(Frames, NextNeverRunsItsCallbackSynchronously) {
  if (Clock::IsSimulated()) GTEST_SKIP();
  QObject owner;
  int count = 0;
  const auto schedule = [&] {
    const int before = count;
    Frames::Next(&owner, [&] { ++count; });
    EXPECT_EQ(count, before);
  };
  schedule();
  Frames::SetTimeScale(1);
  EXPECT_EQ(count, 0);
  Frames::Next(&owner, schedule);
  EXPECT_TRUE(QTest::qWaitFor([&] { return count == 2; }));
}

// If only PauseAnimations are running, Qt also advances them while it starts another animation.
// Callbacks must not run at that moment, because they could delete the animation that is being started.
TEST(Frames, StartingAnAnimationDoesNotRunCallbacks) {
  if (Clock::IsSimulated()) GTEST_SKIP();
  QQmlEngine qml;
  QQmlComponent component(&qml);
  component.setData(R"(import QtQuick
    PauseAnimation {
      property Animation other: PauseAnimation { duration: 1000 }
      running: true; loops: Animation.Infinite; duration: 1000
    })",
                    {});
  const std::unique_ptr<QObject> pause(component.create());
  ASSERT_TRUE(pause) << qPrintable(component.errorString());
  auto* other = pause->property("other").value<QObject*>();
  int count = 0;
  Frames::EveryFrame(pause.get(), [&](double) { ++count; });
  for (int start = 1; start <= 5; ++start) {
    ASSERT_TRUE(QTest::qWaitFor([&, before = count] { return count > before + 1; }));
    QTest::qSleep(20);  // long enough for the next frame to be due
    const int before = count;
    QMetaObject::invokeMethod(other, "restart");
    EXPECT_EQ(count, before);
  }
}

TEST(Frames, PendingCallsAreCanceledWhenTheirOwnerIsDestroyed) {
  Clock::Simulate(1'000'000);
  int ticks = 0, delayed = 0, called = 0;
  Callback<> callback;
  {
    QObject owner;
    Frames::Every(&owner, 1, [&] { ++ticks; });
    Frames::After(&owner, 5, [&] { ++delayed; });
    callback = {&owner, [&] { ++called; }};
    callback();
    Pass(3.1);
  }
  callback();
  Pass(3);
  EXPECT_EQ(ticks, 3);
  EXPECT_EQ(delayed, 0);
  EXPECT_EQ(called, 1);
}

TEST(Frames, RepeatingCallsDoNotPileUpDuringALongSleep) {
  Clock::Simulate(1'000'000);
  QObject owner;
  int ticks = 0;
  Frames::Every(&owner, 1, [&] { ++ticks; });
  for (const auto& [frozen, expected] : {std::pair(3000, 3), std::pair(3 * 86'400'000, 4)}) {
    Clock::Advance(frozen);
    Pass(0.5);
    EXPECT_EQ(ticks, expected);
  }
}

TEST(Task, IsCanceledWhenItsOwnerIsDestroyed) {
  Clock::Simulate(1'000'000);
  int finished = 0, interrupted = 0;
  QObject longLived;
  RunTask(&longLived, Twice(&finished));
  {
    QObject shortLived;
    RunTask(&shortLived, Twice(&interrupted));
    Pass(1.5);
  }
  Pass(3);
  EXPECT_EQ(finished, 101);
  EXPECT_EQ(interrupted, 1);
}

TEST(WebSocketConnection, ReconnectsWithExponentialBackoff) {
  Hand hand;
  TestServer server({.folder = {}});
  server.BreakConnections(Fault::Refuse);
  WebSocketConnection connection;
  QList<qint64> delays;  // in seconds
  qint64 last = Clock::SinceStart();
  connection.onLost.Listen({&connection, [&] {
                              const qint64 now = Clock::SinceStart();
                              delays << qRound64(double(now - std::exchange(last, now)) / 1000);
                            }});
  connection.Open(QUrl(QString(server.Address()).replace("http", "ws") + "/chat-line"));
  hand.Wait(95);
  EXPECT_EQ(delays, QList<qint64>({0, 1, 2, 4, 8, 16, 30, 30}));
}

TEST(Day, StartsAndEndsAtLocalMidnight) {
  const struct {
    const char *zone, *time, *date, *begins;  // `time` and `begins` are in UTC
    int hours;
  } days[] = {
      {"UTC", "2026-12-27T23:59:59Z", "2026-12-27", "2026-12-27T00:00:00Z", 24},
      {"UTC", "2026-12-28T00:00:00Z", "2026-12-28", "2026-12-28T00:00:00Z", 24},
      {"America/New_York", "2026-12-28T04:59:59Z", "2026-12-27", "2026-12-27T05:00:00Z", 24},
      {"Asia/Tokyo", "2026-12-27T15:00:00Z", "2026-12-28", "2026-12-27T15:00:00Z", 24},
      {"Europe/Berlin", "2027-03-28T12:00:00Z", "2027-03-28", "2027-03-27T23:00:00Z", 23},
      {"Europe/Berlin", "2027-10-31T12:00:00Z", "2027-10-31", "2027-10-30T22:00:00Z", 25},
      // In these time zones, the clocks change around midnight, so the day's first or last hour is skipped or
      // repeated.
      {"America/Santiago", "2026-09-06T12:00:00Z", "2026-09-06", "2026-09-06T04:00:00Z", 23},
      {"America/Santiago", "2027-04-04T03:30:00Z", "2027-04-03", "2027-04-03T03:00:00Z", 25},
      {"America/Havana", "2025-11-02T05:30:00Z", "2025-11-02", "2025-11-02T04:00:00Z", 25},
  };
  for (const auto& [zone, time, date, begins, hours] : days) {
    SCOPED_TRACE(std::string(zone) + " " + time);
    const TimeZone device(zone);
    const auto seconds = [](const char* text) {
      return QDateTime::fromString(text, Qt::ISODate).toSecsSinceEpoch();
    };
    const Day day = Day::Of(seconds(time));
    EXPECT_EQ(QDate(1970, 1, 1).addDays(day.number), QDate::fromString(date, Qt::ISODate));
    EXPECT_EQ(day.begins, seconds(begins));
    EXPECT_EQ(day.ends - day.begins, hours * 3600);
    EXPECT_EQ(Day::Of(day.begins - 1).number, day.number - 1);
    EXPECT_EQ(Day::Of(day.ends).number, day.number + 1);
  }
}
