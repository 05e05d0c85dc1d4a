#pragma once
#include "engine/task.h"
#include "shell/ui/page_scroll.h"

// The landing screen's banners: they turn by themselves, there and back, and a finger turns them too.
class LaunchScreenPageScroll : public PageScroll {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit LaunchScreenPageScroll(QQuickItem* parent = nullptr);

  void UpdateBanner();
  void Animate(int index);  // marks the dot of a page

  QList<QPointer<QQuickItem>> pageDots;

 protected:
  void OnActivated() override { turning = RunTask(this, Turn(2)); }
  void OnDeactivated() override { turning.Stop(); }

 private:
  Task Turn(double firstAfter);

  bool mIncrement = true;
  RunningTask turning;
};
