#include "cardhunter/ar_view_controller.h"
#include "cardhunter/maps.h"
#include "tests/bench/played_app.h"

BENCH("a frame while the hunt's map is turned, 99th percentile", "ms", 0) {
  PlayedApp played(SceneType::CardHunterOrvel, {});
  const CardHunterUiManager* scene = CardHunterController::Get()->uimanger;
  if (scene->map()->Pins().isEmpty()) qFatal("there are no venues");
  Frames::Each(scene->map(), [camera = scene->map()->camera](double) { camera->Turn({15, 0}); });
  return Percentile(played.Draw(8 * 60), 0.99);
}

BENCH("a turn of the hunt's map, compared with the fling through 3,000 cards", "times", 1.5) {
  return BestMeasured("a frame while the hunt's map is turned, 99th percentile") /
         Measured("a frame while flinging through 3,000 cards, 99th percentile");
}
