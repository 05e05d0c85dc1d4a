#include "cardhunter/ar_view_controller.h"
#include "cardhunter/maps.h"
#include "engine/clock.h"
#include "tests/bench/played_app.h"

BENCH("frame time when turning the hunt's map, 99th percentile", "ms", 0) {
  // The map takes longest to draw at night, when it shows stars and lit windows.
  Clock::Simulate(QDate::currentDate().startOfDay().toMSecsSinceEpoch());
  PlayedApp user(SceneType::CardHunterOrvel, {});
  const CardHunterUiManager* scene = CardHunterController::Get()->uimanger;
  if (scene->map()->Pins().isEmpty()) qFatal("there are no venues");
  Frames::EveryFrame(scene->map(), [camera = scene->map()->camera](double) { camera->Turn({15, 0}); });
  return Percentile(user.Draw(8 * 60), 0.99);
}

BENCH("turning the hunt's map, relative to scrolling 3,000 cards", "times", 1.5) {
  return BestMeasured("frame time when turning the hunt's map, 99th percentile") /
         Measured("frame time when scrolling 3,000 cards, 99th percentile");
}
