#include "shell/navigation/tab_bar_animation_handler.h"

#include "engine/stage.h"
#include "shell/play_sound_manager.h"

namespace {

// Moves an item horizontally without changing its `x`, which has no effect if the item is anchored.
class Shift : public QQuickTransform {
 public:
  explicit Shift(QQuickItem* item) { appendToItem(item); }
  void Set(double x) {
    x_ = x;
    update();
  }
  void applyTo(QMatrix4x4* matrix) const override { matrix->translate(float(x_), 0); }

 private:
  double x_ = 0;
};

}  // namespace

void TabBarAnimationHandler::OnCreated() {
  for (int i = 0; i < tabs.size(); ++i)
    connect(tabs[i], &Toggle::valueChanged, this, [this, i] { SelectTab(i); });
  for (QQuickItem* page : tabViews) page->setVisible(false);
}

void TabBarAnimationHandler::SetTabAction(int tabCount, Callback<int> action) {
  if (tabs.size() != tabCount)
    qCritical("%s supports %d tabs, but its template has %d", action.Owner()->metaObject()->className(),
              tabCount, int(tabs.size()));
  tabs.resize(tabCount);
  tabAction_ = std::move(action);
}

void TabBarAnimationHandler::OnFirstActive() {
  for (int i = 0; i < tabs.size() && currentTab_ < 0; ++i) SelectTab(i);
}

void TabBarAnimationHandler::OpenTab(int index) {
  if (index < 0 || index >= tabs.size()) return;
  if (index == currentTab_) return tabAction_(index);
  tabs[index]->SetIsOn(true);
  SelectTab(index);  // needed if the tab was already on, because SetIsOn() then does nothing
}

void TabBarAnimationHandler::SelectTab(int index) {
  if (!tabs.value(index) || !tabs[index]->IsOn() || index == currentTab_) return;
  const bool isFirst = currentTab_ < 0, comesFromLeft = index < currentTab_;
  if (!isFirst && tabs[index]->sound.isEmpty()) PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);
  slide_.Finish();
  QQuickItem* page = tabViews.value(index);
  for (QQuickItem* other : tabViews)
    if (other != page) other->setVisible(false);
  if (page) {
    page->setVisible(true);
    if (!isFirst) SlideIn(page, comesFromLeft ? -Stage::kWidth : Stage::kWidth);
  }
  currentTab_ = index;
  emit changed();
  tabAction_(index);
}

void TabBarAnimationHandler::SlideIn(QQuickItem* page, double from) {
  const auto shift = std::make_shared<Shift>(page);
  shift->Set(from);
  slide_ = Tween::Value(this, from, 0, 0.4, [shift](double x) { shift->Set(x); }).Ease(QEasingCurve::OutBack);
}
