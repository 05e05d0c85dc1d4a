#include "shell/navigation/base_view.h"

#include "engine/clock.h"
#include "engine/stage.h"
#include "shell/navigation/scene_handler.h"

void BaseView::Show(Callback<BaseView*> onShown) {
  SetActive(true);
  setEnabled(false);
  Frames::Next(this, [this, onShown] {
    onShown(this);
    setEnabled(true);
  });
}

void BaseView::Hide(Callback<BaseView*> onHidden) {
  setEnabled(false);
  Frames::Next(this, [this, onHidden] {
    SetActive(false);
    onHidden(this);
  });
}

Hold BaseView::Cover() {
  return TakeHold(cover_, {this, [this](bool covered) { SetCovered(covered); }});
}

void BaseView::PresentModelViewController() {
  setY(Stage::Get()->Canvas()->height());
  slideInTask_ = RunTask(this, Slide(false));
}

void BaseView::DismissModelViewController() {
  slideInTask_.Stop();
  RunTask(this, Slide(true));
}

Task BaseView::Slide(bool moveDown) {
  const double target = moveDown ? Stage::Get()->Canvas()->height() : 0;
  qint64 before = Clock::SinceStart();
  while (qAbs(target - y()) > 2) {
    co_await NextFrame();
    const qint64 now = Clock::SinceStart();
    setY(y() + (target - y()) * qMin(1.0, double(now - before) / 1000 * 10));
    before = now;
  }
  setY(target);
  if (moveDown) Destroy(this);
}
