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

void Run(const std::function<bool()>& until) {
  while (!until()) RunFor(1);
}

// Until it has drawn a picture with what stands in it now.
void Draw(QQuickWindow* window) {
  bool isDrawn = false;
  const auto connection = QObject::connect(window, &QQuickWindow::frameSwapped, [&] { isDrawn = true; });
  window->update();
  Run([&] { return isDrawn; });
  QObject::disconnect(connection);
}

// A window with nothing but a text in it.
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

QString NewcomersDevice() { return BenchFolder() + "/device"; }

// The app of a player who has been here before, on the home scene.
struct Home {
  Home() {
    Measured("a newcomer's first visit");
    std::filesystem::copy(NewcomersDevice().toStdString(), device.path().toStdString(),
                          std::filesystem::copy_options::recursive);
    app = std::make_unique<App>(App::Options{.device = device.path()});
    app->Start();
    Run([] { return Scenes::Get()->Active() == int(SceneType::HomeScene); });
    RunFor(5000);
  }
  QTemporaryDir device;
  std::unique_ptr<App> app;
};

// Until the scene is there, and half a second longer for what comes into it.
double StandstillOnTheWayTo(
    SceneType scene, const std::function<bool()>& isFilled = [] { return true; }) {
  double longest = 0;
  const auto watch = [&](const std::function<bool()>& until) {
    while (!until()) {
      const double before = WorkedMilliseconds();
      QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
      longest = qMax(longest, WorkedMilliseconds() - before);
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

BENCH("a newcomer's first visit", "", 0) {
  Hand hand;
  App app({.device = NewcomersDevice()});
  app.Start();
  const auto find = [&](const char* text) {
    if (!hand.PassUntil([&] { return hand.Sees(text); }, 60)) qFatal("\"%s\" never came into sight", text);
    hand.Pass(1);
  };
  const auto tap = [&](const char* text) {
    find(text);
    hand.Tap(text);
  };
  for (const char* text : {"NEW USER", "RIVER CITY", "CONFIRM"}) tap(text);
  find("START");
  OnBoardingView::End();
  tap("CLAIM");  // so that no day of his streak is offered over what is measured
  hand.Pass(2);
  return 0;
}

BENCH("first picture of a bare window", "ms", 0) {
  const BareWindow bare;
  return WorkedSinceStart();
}

BENCH("first picture of the loading screen", "ms", 0) {
  const QTemporaryDir device;
  App app({.device = device.path()});
  app.GetStage()->Window()->show();
  Scenes::Get()->Load(int(SceneType::Launch));
  Run([] { return Scenes::Get()->Active() == int(SceneType::Launch); });
  Draw(app.GetStage()->Window());
  return WorkedSinceStart();
}

BENCH("start to the loading screen's first picture, compared with a bare window", "times", 2) {
  return BestMeasured("first picture of the loading screen") / BestMeasured("first picture of a bare window");
}

BENCH("memory of a bare window", "MB", 0) {
  const BareWindow bare;
  return Megabytes();
}

BENCH("memory on the home scene", "MB", 0) {
  const Home home;
  return Megabytes();
}

BENCH("memory on the home scene, compared with a bare window", "times", 2) {
  return BestMeasured("memory on the home scene") / BestMeasured("memory of a bare window");
}

BENCH("pictures drawn in five seconds of a still home scene", "", 0.5) {
  const Home home;
  int drawn = 0;
  QObject::connect(home.app->GetStage()->Window(), &QQuickWindow::frameSwapped, [&] { ++drawn; });
  RunFor(5000);
  return drawn;
}

BENCH("work of the app meanwhile", "% of a core", 2) {
  const Home home;
  const double before = WorkedSinceStart();
  RunFor(5000);
  return 100 * (WorkedSinceStart() - before) / 5000;
}

// With a banner on the way at any time, and the tabs as fast as a finger changes them.
BENCH("a frame while the rewards fly in and a banner glides, 99th percentile", "ms", 0) {
  const Home home;
  auto* screen = qobject_cast<HomeView*>(UIManager::Instance()->CurrentView());
  PageScroll* banners = nullptr;
  Run([&] {
    if (auto* deal = FindBelow<DealItem>(screen->offers)) emit deal->gone();
    return (banners = FindBelow<PageScroll>(screen->offers));
  });
  QList<double> times;
  double before = 0;
  QObject::connect(home.app->GetStage()->Window(), &QQuickWindow::frameSwapped, [&] {
    const double now = WorkedMilliseconds();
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

BENCH("rewards that fly in, compared with the fling through 3,000 cards", "times", 1.5) {
  return BestMeasured("a frame while the rewards fly in and a banner glides, 99th percentile") /
         Measured("a frame while flinging through 3,000 cards, 99th percentile");
}

BENCH("the longest standstill on one way to the store and back", "ms", 0) {
  const Home home;
  return qMax(StandstillOnTheWayTo(SceneType::StoreScene), StandstillOnTheWayTo(SceneType::HomeScene));
}

BENCH("the longest standstill while scenes change, there and back", "ms", 16) {
  return BestMeasured("the longest standstill on one way to the store and back");
}

BENCH("the longest standstill while the album opens, with 5,000 sub-collections", "ms", 0) {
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
  return StandstillOnTheWayTo(SceneType::AlbumScene, [&] { return game->allgroups.size() >= 5000; });
}

BENCH("the standstill while a huge album opens, compared with other scenes", "times", 2.5) {
  return Measured("the longest standstill while the album opens, with 5,000 sub-collections") /
         Measured("the longest standstill while scenes change, there and back");
}
