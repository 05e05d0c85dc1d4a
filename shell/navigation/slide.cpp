#include "shell/navigation/slide.h"

#include <QPointer>

#include "engine/picture.h"
#include "engine/scenes.h"
#include "engine/stage.h"
#include "engine/task.h"
#include "engine/tween.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/ui_manager.h"

static constexpr double kSeconds = 0.17;

Sprite GrabCanvas() {
  QQuickWindow* window = Stage::Get()->Window();
  if (!window->isVisible()) return {};
  const QImage picture = window->grabWindow();
  const QQuickItem* canvas = Stage::Get()->Canvas();
  const QRectF area = canvas->mapRectToScene(canvas->boundingRect());
  // With software rendering, Qt 6.4 doesn't set the image's devicePixelRatio().
  const double ratio = double(picture.width()) / window->width();
  return Sprite(picture.copy(QRectF(area.topLeft() * ratio, area.size() * ratio).toRect()));
}

// Covers all screens with a screenshot, but not the transition between two scenes. Taps pass through it.
static Picture* ShowScreenshot(const Sprite& screenshot) {
  QQuickItem* canvas = Stage::Get()->Canvas();
  auto* picture = new Picture(canvas);
  if (!Scenes::Get()->Root(int(SceneType::Transition))) picture->SetSprite(screenshot);
  picture->SetFill(Picture::Stretch);
  picture->setSmooth(false);
  FillParent(picture, canvas);
  return picture;
}

// Ends a touch that began on the page, and keeps new ones from reaching it for a moment. Also takes the
// keyboard focus from its text fields. The page isn't disabled for longer, because its buttons would turn
// gray.
static void StopInput(QQuickItem* page) {
  const bool hasFocus = page->isAncestorOf(Stage::Get()->Window()->activeFocusItem());
  page->setEnabled(false);
  page->setEnabled(true);
  if (hasFocus) page->forceActiveFocus();  // otherwise, the text field that had the focus would get it back
  IgnoreTapsBriefly(page);
}

void SlideIn(QQuickItem* screen, const Sprite& before) {
  QQuickItem* parent = screen->parentItem();
  StopInput(parent);
  screen->setX(parent->width());
  Picture* old = ShowScreenshot(before);
  QObject::connect(screen, &QQuickItem::xChanged, old,
                   [=] { old->SetFillAmount(screen->x() / parent->width()); });
  const auto removeOld = [old = QPointer(old)] { Destroy(old); };
  Tween::Move(screen, {0, 0}, kSeconds).OnDone(removeOld);
  QObject::connect(screen, &QQuickItem::enabledChanged, old, removeOld);  // SlideOut() has been called
  QObject::connect(screen, &QObject::destroyed, old, removeOld);
}

void SlideOut(QQuickItem* screen) {
  StopInput(screen);
  Tween::Move(screen, {screen->parentItem()->width(), 0}, kSeconds).OnDone([screen] { Destroy(screen); });
}

// Fades out the screenshot. If the next pop-up is about to open, keeps the screenshot until then, so that the
// page doesn't appear in between. Taps pass through the screenshot only after it has started to fade.
static Task FadeOut(Picture* screenshot) {
  const AlertViewController* alerts = UIManager::Instance()->alertViewController;
  if (alerts->HasWaitingCallbacks()) IgnoreTapsBriefly(screenshot);
  bool isBusy = false;
  while (alerts->HasWaitingCallbacks() && !isBusy) {
    co_await NextFrame();  // a pop-up that is being closed still exists in the first frame
    isBusy = alerts->IsBusy();
  }
  screenshot->setEnabled(false);
  Tween::Fade(screenshot, 0, kSeconds).OnDone([screenshot] { Destroy(screenshot); });
}

void CrossFade() {
  static QPointer<Picture> before;
  if (before && before->opacity() == 1) return;  // the last change isn't visible yet
  before = ShowScreenshot(GrabCanvas());
  RunTask(before, FadeOut(before));
}
