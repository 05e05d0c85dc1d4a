#include <QKeyEvent>

#include "tests/bench/played_app.h"
#include "tests/found_card.h"

namespace {

struct HuntingUser : PlayedApp {
  HuntingUser()
      : PlayedApp(SceneType::CardHunterOrvel, {"update user set b_cvrs = 100, i_cvrs = 100 where id = ?"}) {}

  ARViewController* Find(int bearing) {
    server->WithDatabase(
        // makes the caught cards available again
        [](Database& db) { db.Run("delete from hunt"); });
    ARViewController* view = FindCard(*server, hand, bearing);
    if (!view) qFatal("no card was found");
    hand.Wait(1);
    return view;
  }
};

}  // namespace

BENCH("frame time when turning the capture view, 99th percentile", "ms", 0) {
  HuntingUser user;
  user.Find(40);
  QKeyEvent key(QEvent::KeyPress, Qt::Key_Right, Qt::NoModifier);
  QCoreApplication::sendEvent(user.app.GetStage()->Window(), &key);
  return Percentile(user.Draw(8 * 60), 0.99);
}

BENCH("turning the capture view, relative to scrolling 3,000 cards", "times", 1.5) {
  return BestMeasured("frame time when turning the capture view, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}

BENCH("memory after 20 captures, relative to 2", "times", 1.1) {
  HuntingUser user;
  return user.MemoryOverGames([&] {
    const ARViewController* view = user.Find(20);
    user.Until([=] { return view->captureController->CanCapture(); });
    user.Tap("CAPTURE");
    user.Until([] { return !CardHunterController::Get()->uimanger->CaptureView(); });
  });
}
