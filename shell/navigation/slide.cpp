#include "shell/navigation/slide.h"

#include <QPointer>

#include "engine/picture.h"
#include "engine/scenes.h"
#include "engine/stage.h"
#include "engine/tween.h"
#include "shell/navigation/scene_type.h"

static constexpr double kSeconds = 0.17;

Sprite GrabCanvas() {
  if (!Stage::Get()->Window()->isVisible()) return {};
  const QImage picture = Stage::Get()->Window()->grabWindow();
  const QQuickItem* canvas = Stage::Get()->Canvas();
  const QRectF area = canvas->mapRectToScene(canvas->boundingRect());
  const double ratio = picture.devicePixelRatio();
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
  page->setEnabled(false);
  page->setEnabled(true);
  page->forceActiveFocus();  // otherwise, the text field that had the focus would get it back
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

void CrossFade() {
  static QPointer<Picture> before;
  if (before && before->opacity() == 1) return;  // something else changes in the same frame
  Picture* picture = ShowScreenshot(GrabCanvas());
  before = picture;
  Tween::Fade(picture, 0, kSeconds).OnDone([picture] { Destroy(picture); });
}
