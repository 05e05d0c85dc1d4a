#include <QElapsedTimer>
#include <QTemporaryDir>
#include <QThread>

#include "app/hand.h"
#include "engine/files.h"
#include "engine/stage.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "store/store_pack_animation_handler.h"
#include "tests/bench/bench.h"
#include "tests/samples/sample_cards.h"

namespace {

struct PackOpeningWindow {
  explicit PackOpeningWindow(Hand::Time time) : hand(time) {
    Files::SetRoot(folder.path());
    UIManager::Instance()->SetNavigationalTopCanvas(stage.Canvas());
    stage.Window()->show();
    QObject::connect(stage.Window(), &QQuickWindow::frameSwapped, [this] { isDrawn = true; });
  }

  // Opens a pack and waits until its first card appears.
  void Open(int cards) {
    const auto opening = std::make_shared<PackOpening>();
    for (int i = 0; i < cards; ++i) {
      Card card = SampleCards::Get(i);
      card.card_type = i % 3 ? "insert" : "base";
      card.card_limit = i % 3 == 2 ? "99" : "99999";
      card.thumb_image_url.clear();  // without a URL, the app draws the card itself
      opening->cards.push_back(card);
    }
    StorePackAnimationHandler::Play(opening, {}, {});
    hand.WaitUntil([] { return View()->property("isReady").toBool(); });
  }
  static StorePackAnimationHandler* View() {
    return FindBelow<StorePackAnimationHandler>(Stage::Get()->Canvas());
  }

  QTemporaryDir folder;
  Stage stage{{540, 960}};
  GameManager game;
  Hand hand;
  bool isDrawn = false;
};

double MemoryAfter(int openings) {
  PackOpeningWindow window(Hand::Time::Stepped);
  for (int i = 0; i < openings; ++i) {
    window.Open(5);
    while (StorePackAnimationHandler* view = PackOpeningWindow::View()) {
      view->SlideDown({0, 500});
      window.hand.Wait(0.4);
    }
  }
  return Megabytes();
}

}  // namespace

BENCH("frame time when swiping through a pack's cards, 99th percentile", "ms", 0) {
  PackOpeningWindow window(Hand::Time::Running);
  window.Open(25);
  QList<double> times;
  for (int frame = 0; PackOpeningWindow::View() && !PackOpeningWindow::View()->property("isOver").toBool();
       ++frame) {
    QElapsedTimer timer;
    timer.start();
    const double before = ThreadCpuTime();
    window.isDrawn = false;
    window.stage.Window()->update();
    if (frame % 20 == 0) PackOpeningWindow::View()->SlideDown({0, 500});
    while (!window.isDrawn) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    times.append(ThreadCpuTime() - before);
    QThread::msleep(qMax(0LL, 16 - timer.elapsed()));
  }
  return Percentile(times, 0.99);
}

BENCH("opening a pack, relative to scrolling 3,000 cards", "times", 2) {
  return BestMeasured("frame time when swiping through a pack's cards, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

BENCH("memory after opening 3 packs", "MB", 0) { return MemoryAfter(3); }
BENCH("memory after opening 30 packs", "MB", 0) { return MemoryAfter(30); }
BENCH("memory after opening 30 packs, relative to 3", "times", 1.1) {
  return Measured("memory after opening 30 packs") / Measured("memory after opening 3 packs");
}
