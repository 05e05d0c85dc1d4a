#include <QQmlComponent>
#include <QTest>

#include "collection/completion_celebration.h"
#include "engine/clock.h"
#include "engine/frames.h"
#include "engine/stage.h"
#include "shell/navigation/scene_controller.h"
#include "shell/ui/arena_backdrop.h"
#include "shell/ui/icon.h"
#include "tests/pass_time.h"
#include "tests/phone.h"

// Checks that the buttons of every form and list can be tapped in windows of any shape. The screenshots are
// for visual inspection.
TEST(AppWindow, KeepsEveryButtonReachableAtAnySize) {
  for (const QSize size : {QSize(540, 960), QSize(1366, 700), QSize(1920, 1040), QSize(360, 640)}) {
    Phone phone;
    Stage::Get()->Window()->resize(size);
    const auto check = [&](const char* page, const char* button) {
      phone.Wait(1).Picture(QStringLiteral("%1-%2").arg(size.width()).arg(page));
      EXPECT_TRUE(phone.GetHand().CanTap(button)) << button << " at " << size.width();
    };
    phone.Sees("NEW USER");
    check("landing", "NEW USER");
    phone.Tap("EXISTING USER");
    check("sign-in", "LOGIN");
    phone.Tap("FORGOT PASSWORD?");
    check("forgot-password", "SEND");
    phone.Back().Back().Tap("NEW USER");
    check("team", "IRON VALLEY");
    phone.Tap("IRON VALLEY").Tap("CONFIRM").EndTour().Tap("profile");
    check("profile", "SHOWCASE");
    phone.Tap("STORE").Tap("POWER UPS").Wait(1);
    check("deals", "$3.99");
    phone.Tap("FREE COINS");
    check("free-coins", "WATCH A VIDEO");
    phone.Tap("WATCH A VIDEO");
    check("video", "CLOSE");
    phone.Tap("CLOSE").Tap("NEWS");
    check("news", "Search the news");
    phone.Tap("HOME");
    check("home", "profile");
    phone.Tap("spin wheel");
    check("wheel", "SPIN");
    phone.Tap("VIP");
    check("wheel-vip", "GET VIP");
    phone.Tap("CLOSE").Back().Wait(1);
    phone.Tap("settings");
    check("settings", "HELP AND SUPPORT");
    phone.Tap("HELP AND SUPPORT").Wait(1);
    check("help", "back");
    phone.Back().Tap("PROMO CODE");
    check("promo", "REDEEM");
    phone.Back().Tap("SIGN UP");
    check("sign-up", "SIGN UP");
    phone.Back();
    CompletionCelebration::Open({.group_name = "Rim Royalty"}, {{.type = "coins", .count = 1500}}, "15/15");
    check("celebration", "OK");
  }
}

// The transition starts with a screenshot of the old scene, which must have the canvas's aspect ratio.
TEST(AppWindow, DoesNotDistortTheOldSceneDuringATransition) {
  Phone phone;
  Stage::Get()->Window()->resize(1400, 700);
  phone.Wait(1);
  SceneController::Get()->SwitchScene(SceneType::Launch);
  const QSizeF picture = SceneController::Get()->lastPicture.Image().size(),
               canvas = Stage::Get()->Canvas()->size();
  EXPECT_NEAR(picture.height() / picture.width(), canvas.height() / canvas.width(), 0.01);
}

// The first part runs in real time, to measure how often a minimized app draws frames.
TEST(AppWindow, PausesAnimationsWhileMinimized) {
  if (Clock::IsSimulated()) GTEST_SKIP();
  Stage stage({540, 960});
  QQmlComponent component(stage.Qml());
  component.setData("import Ui\nSpinner {}", {});
  auto* screen = qobject_cast<QQuickItem*>(component.create());
  ASSERT_TRUE(screen) << qPrintable(component.errorString());
  screen->setParentItem(stage.Canvas());
  int frames = 0, updates = 0, ticks = 0;
  Frames::EveryFrame(screen, [&](double) { ++frames; });
  Frames::Every(screen, 0.1, [&] { ++updates; });
  stage.Pause();
  QTest::qWait(1000);
  EXPECT_GE(frames, 1) << "frames must continue slowly, so that animations can end";
  EXPECT_LE(frames, 5);

  Clock::Simulate(Clock::Now());
  Frames::Every(&stage, 1, [&] { ++ticks; });
  Pass(10);
  EXPECT_EQ(updates, 0);
  EXPECT_GE(ticks, 9) << "connections and battles must go on";
  const auto* animation = screen->findChild<QObject*>();
  EXPECT_TRUE(animation->property("paused").toBool());
  stage.Resume();
  Pass(0.1);
  EXPECT_EQ(updates, 1);
  EXPECT_FALSE(animation->property("paused").toBool());
}

TEST(AppWindow, PausesTheAppWhileHidden) {
  Clock::Simulate(Clock::Now());
  Stage stage({540, 960});
  stage.Window()->show();
  const auto setExposed = [&](bool isExposed) {
    // On Wayland, minimizing a window doesn't change its visibility().
    const QSignalBlocker blocker(stage.Window());
    stage.Window()->setVisible(isExposed);
    QCoreApplication::processEvents();
  };
  setExposed(false);
  Pass(1);
  setExposed(true);
  Pass(5);
  EXPECT_FALSE(stage.IsPaused()) << "a slow compositor must not pause the app";
  setExposed(false);
  Pass(5);
  EXPECT_TRUE(stage.IsPaused());
  setExposed(true);
  EXPECT_FALSE(stage.IsPaused());
}

TEST(AppWindow, RedrawsPicturesAfterChangingItsSizeOrScreen) {
  Stage stage({900, 600});
  auto* backdrop = new ArenaBackdrop(stage.Window()->contentItem());
  stage.SetBackdrop(backdrop);
  auto* icon = new Icon;
  icon->setSize({100, 100});
  icon->setParentItem(stage.Canvas());
  stage.Window()->show();
  for (const int width : {910, 920, 930, 940}) {
    stage.Window()->resize(width, 600);
    QTest::qWait(20);
    EXPECT_LE(PendingWork::Count(), 1) << "outdated backdrops must not be painted";
  }
  const auto isSharp = [&] {
    const double pixelRatio = stage.Window()->devicePixelRatio();
    return backdrop->GetSprite().Image().size() == stage.Window()->size() * pixelRatio &&
           icon->textureSize() == (icon->size() * stage.Canvas()->scale() * pixelRatio).toSize();
  };
  EXPECT_TRUE(QTest::qWaitFor(isSharp));
  if (QGuiApplication::screens().size() < 2) GTEST_SKIP() << "needs two screens";
  stage.Window()->setScreen(QGuiApplication::screens().constLast());
  stage.Window()->resize(900, 600);
  EXPECT_EQ(stage.Window()->devicePixelRatio(), 2);
  EXPECT_TRUE(QTest::qWaitFor(isSharp));
}
