#include "shell/navigation/slide.h"

#include "engine/frames.h"
#include "engine/node.h"
#include "engine/tween.h"

static constexpr double kSeconds = 0.17;

void SlideIn(QQuickItem* screen) {
  QQuickItem* parent = screen->parentItem();
  screen->setX(parent->width());
  Tween::Move(screen, {0, 0}, kSeconds);
  // Disable the parent, so that taps can't reach the screen below while the new one slides over it.
  parent->setEnabled(false);
  Frames::After(parent, kSeconds, [parent] { parent->setEnabled(true); });
}

void SlideOut(QQuickItem* screen) {
  screen->setEnabled(false);
  Tween::Move(screen, {screen->parentItem()->width(), 0}, kSeconds).OnDone([screen] { Destroy(screen); });
}

void FadeAway(QQuickItem* alert) {
  alert->setEnabled(false);
  Tween::Fade(alert, 0, kSeconds).OnDone([alert] { Destroy(alert); });
}
