#include "shell/navigation/tab_bar_animation_handler.h"

#include "engine/stage.h"
#include "shell/play_sound_manager.h"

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
  for (QQuickItem* page : tabViews) page->setVisible(false);
  if (QQuickItem* page = tabViews.value(index)) {
    page->setVisible(true);
    if (!isFirst) {
      page->setX(comesFromLeft ? -Stage::kWidth : Stage::kWidth);
      slide_ = Tween::Move(page, {0, page->y()}, 0.4).Ease(QEasingCurve::OutBack);
    }
  }
  currentTab_ = index;
  emit currentTabChanged();
  tabAction_(index);
}
