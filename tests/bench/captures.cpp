#include <QKeyEvent>

#include "tests/bench/played_app.h"
#include "tests/found_card.h"

namespace {

struct Catcher : PlayedApp {
  Catcher()
      : PlayedApp(SceneType::CardHunterOrvel, {"update user set b_cvrs = 100, i_cvrs = 100 where id = ?"}) {}

  ARViewController* Find(int bearing) {
    server->WithDatabase(
        [](Database& db) { db.Run("delete from hunt"); });  // so that every venue has all its cards
    ARViewController* view = FindCard(*server, hand, bearing);
    if (!view) qFatal("no card was found");
    hand.Wait(1);
    return view;
  }
};

}  // namespace

BENCH("frame time when turning the capture view, 99th percentile", "ms", 0) {
  Catcher catcher;
  catcher.Find(40);
  QKeyEvent key(QEvent::KeyPress, Qt::Key_Right, Qt::NoModifier);
  QCoreApplication::sendEvent(catcher.app.GetStage()->Window(), &key);
  return Percentile(catcher.Draw(8 * 60), 0.99);
}

BENCH("turning the capture view, relative to scrolling 3,000 cards", "times", 1.5) {
  return BestMeasured("frame time when turning the capture view, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

BENCH("memory after 20 captures, relative to 2", "times", 1.1) {
  Catcher catcher;
  return catcher.MemoryOverGames([&] {
    const ARViewController* view = catcher.Find(20);
    catcher.Until([=] { return view->captureController->CanCapture(); });
    catcher.Tap("CAPTURE");
    catcher.Until([] { return !CardHunterController::Get()->uimanger->CaptureView(); });
  });
}
