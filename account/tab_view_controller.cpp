#include "account/tab_view_controller.h"

#include "engine/clock.h"
#include "shell/play_sound_manager.h"

void TabViewController::OnCreated() {
  for (int i = 0; i < tabs.size(); ++i)
    connect(tabs[i], &Toggle::valueChanged, this, [this, i](bool isOn) {
      if (isOn) OnToggleAction(i);
    });
}

void TabViewController::OnFirstActive() { SelectTab(currentTab); }

void TabViewController::SelectTab(int index) {
  if (index >= 0 && index < tabs.size()) tabs[index]->SetIsOn(true);
}

void TabViewController::OnToggleAction(int index) {
  PlaySoundManager::PlaySound(ESoundEffect::button_tap);
  currentTab = index;
  if (tabViews.value(index)) tabViews[index]->setVisible(true);
  slide_.Stop();
  slide_ = RunTask(this, Slide());
}

Task TabViewController::Slide() {
  const double target = -double(tabViewWidth) * currentTab;
  qint64 before = Clock::SinceStart();
  while (qAbs(target - tabViewPanel->x()) > 2) {
    co_await NextFrame();
    const qint64 now = Clock::SinceStart();
    tabViewPanel->setX(tabViewPanel->x() +
                       (target - tabViewPanel->x()) * qMin(1.0, double(now - before) / 1000 * 8));
    before = now;
  }
  tabViewPanel->setX(target);
  QQuickItem* page = tabViews.value(currentTab);
  if (previousSelectedTabView_ && previousSelectedTabView_ != page)
    previousSelectedTabView_->setVisible(false);
  previousSelectedTabView_ = page;
}
