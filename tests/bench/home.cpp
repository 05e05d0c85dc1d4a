#include <QEventLoop>
#include <QQmlComponent>
#include <QTemporaryDir>
#include <QTimer>
#include <filesystem>

#include "api/json.h"
#include "app/app.h"
#include "app/hand.h"
#include "engine/files.h"
#include "engine/scenes.h"
#include "home/home_view.h"
#include "home/on_boarding_view.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/ui_manager.h"
#include "shell/ui/page_scroll.h"
#include "tests/bench/bench.h"

namespace {

void RunFor(int milliseconds) {
  QEventLoop loop;
  QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
  loop.exec();
}

void Run(const std::function<bool()>& condition) {
  while (!condition()) RunFor(1);
}

// Waits until the window has drawn a frame with its current content.
void Draw(QQuickWindow* window) {
  bool isDrawn = false;
  const auto connection = QObject::connect(window, &QQuickWindow::frameSwapped, [&] { isDrawn = true; });
  window->update();
  Run([&] { return isDrawn; });
  QObject::disconnect(connection);
}

// A minimal window, as a baseline for the app's startup time and memory.
struct BareWindow {
  BareWindow() {
    QQmlComponent component(&qml);
    component.setData("import QtQuick; Text { text: 'Hello' }", {});
    auto* text = qobject_cast<QQuickItem*>(component.create());
    text->setParentItem(window.contentItem());
    window.resize(540, 960);
    window.show();
    Draw(&window);
  }
  QQmlEngine qml;
  QQuickWindow window;
};

QString NewUsersFolder() { return BenchFolder() + "/device"; }

// The app on the home screen of a returning user.
struct Home {
  Home() {
    Measured("a new user's first visit");
    std::filesystem::copy(NewUsersFolder().toStdString(), device.path().toStdString(),
                          std::filesystem::copy_options::recursive);
    app = std::make_unique<App>(App::Options{.device = device.path()});
    app->Start();
    Run([] { return Scenes::Get()->Active() == int(SceneType::HomeScene); });
    RunFor(5000);
  }
  QTemporaryDir device;
  std::unique_ptr<App> app;
};

// Switches to a scene and returns the longest time that the event loop was blocked, in milliseconds. Keeps
// measuring for half a second after the scene has opened.
double LongestFreezeOpening(
    SceneType scene, const std::function<bool()>& isFilled = [] { return true; }) {
  double longest = 0;
  const auto watch = [&](const std::function<bool()>& condition) {
    while (!condition()) {
      const double before = ThreadCpuTime();
      QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
      longest = qMax(longest, ThreadCpuTime() - before);
    }
  };
  SceneController::Get()->SwitchScene(scene);
  watch([&] { return !SceneController::Get()->IsSceneLoading() && isFilled(); });
  bool isOver = false;
  QTimer::singleShot(500, [&] { isOver = true; });
  watch([&] { return isOver; });
  if (Scenes::Get()->Active() != int(scene)) qFatal("scene %d did not open", int(scene));
  return longest;
}

}  // namespace

BENCH("a new user's first visit", "", 0) {
  Hand hand;
  App app({.device = NewUsersFolder()});
  app.Start();
  const auto find = [&](const char* text) {
    if (!hand.WaitUntil([&] { return hand.Sees(text); }, 60)) qFatal("\"%s\" never appeared", text);
    hand.Wait(1);
  };
  const auto tap = [&](const char* text) {
    find(text);
    hand.Tap(text);
  };
  for (const char* text : {"NEW USER", "RIVER CITY", "CONFIRM"}) tap(text);
  find("START");
  OnBoardingView::End();
  tap("CLAIM");  // closes the daily streak's pop-up, which would cover the home screen
  hand.Wait(2);
  return 0;
}

BENCH("first frame of a minimal window", "ms", 0) {
  const BareWindow bare;
  return ProcessCpuTime();
}

BENCH("first frame of the loading screen", "ms", 0) {
  const QTemporaryDir device;
  App app({.device = device.path()});
  app.GetStage()->Window()->show();
  Scenes::Get()->Load(int(SceneType::Launch));
  Run([] { return Scenes::Get()->Active() == int(SceneType::Launch); });
  Draw(app.GetStage()->Window());
  return ProcessCpuTime();
}

// Both times are so short that a single ratio can be off by a third.
BENCH("start until the first frame, relative to a minimal window", "times", 2) {
  QList<double> ratios;
  for (int run = 0; run < 21; ++run)
    ratios << Measure("first frame of the loading screen") / Measure("first frame of a minimal window");
  return Percentile(ratios, 0.5);
}

BENCH("memory of a minimal window", "MB", 0) {
  const BareWindow bare;
  return Megabytes();
}

BENCH("memory on the home screen", "MB", 0) {
  const Home home;
  return Megabytes();
}

BENCH("memory on the home screen, relative to a minimal window", "times", 2) {
  return BestMeasured("memory on the home screen") / BestMeasured("memory of a minimal window");
}

BENCH("frames drawn in 5 seconds while the home screen is idle", "", 0.5) {
  const Home home;
  int drawn = 0;
  QObject::connect(home.app->GetStage()->Window(), &QQuickWindow::frameSwapped, [&] { ++drawn; });
  RunFor(5000);
  return drawn;
}

BENCH("CPU usage while the home screen is idle", "% of a core", 2) {
  const Home home;
  const double before = ProcessCpuTime();
  RunFor(5000);
  return 100 * (ProcessCpuTime() - before) / 5000;
}

// Scrolls through the banners while switching between the ACTIVITIES and REWARDS tabs.
BENCH("frame time when the rewards and a banner move, 99th percentile", "ms", 0) {
  const Home home;
  auto* screen = qobject_cast<HomeView*>(UIManager::Instance()->CurrentView());
  PageScroll* banners = nullptr;
  Run([&] {
    if (auto* deal = FindBelow<DealItem>(screen->offers)) emit deal->oneTimeDealBought();
    return (banners = FindBelow<PageScroll>(screen->offers));
  });
  QList<double> times;
  double before = 0;
  QObject::connect(home.app->GetStage()->Window(), &QQuickWindow::frameSwapped, [&] {
    const double now = ThreadCpuTime();
    if (before) times << now - before;
    before = now;
  });
  for (int lap = 0; lap < 10; ++lap) {
    banners->OnPageSelect(banners->CurrentPage() + 1);
    screen->homeMiddleSectionView->RewardsAnimation();
    RunFor(700);
    screen->ReturnToStart();
    RunFor(100);
  }
  return Percentile(times, 0.99);
}

BENCH("moving rewards, relative to scrolling 3,000 cards", "times", 1.5) {
  return BestMeasured("frame time when the rewards and a banner move, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

BENCH("longest freeze when opening and leaving the store once", "ms", 0) {
  const Home home;
  const double opening = LongestFreezeOpening(SceneType::StoreScene);
  return qMax(opening, LongestFreezeOpening(SceneType::HomeScene));
}

BENCH("longest freeze when opening and leaving the store", "ms", 16) {
  return BestMeasured("longest freeze when opening and leaving the store once");
}

BENCH("longest freeze when opening an album with 5,000 sub-collections", "ms", 0) {
  const Home home;
  GameManager* game = GameManager::GetInstance();
  game->GetCollection("all");
  const QString file = Files::Persistent() + "/Collection/all";
  Run([&] { return QFile::exists(file); });
  Json lists = Json::parse(Files::Read(file)->toStdString());
  Json& groups = lists["data"]["groups"];
  const size_t few = groups.size();
  for (int i = 0; i < 5000; ++i) {
    groups.push_back(Json(groups[size_t(i) % few]));
    groups.back()["_id"] = "more-" + std::to_string(i);
  }
  Files::Write(file, QByteArray::fromStdString(lists.dump()));
  return LongestFreezeOpening(SceneType::AlbumScene, [&] { return game->allgroups.size() >= 5000; });
}

BENCH("longest freeze when opening a huge album, relative to the store", "times", 2.5) {
  return Measured("longest freeze when opening an album with 5,000 sub-collections") /
         Measured("longest freeze when opening and leaving the store");
}
