#pragma once
#include "engine/task.h"
#include "shell/ui/page_scroll.h"

// The banners on the landing screen. They scroll automatically, back and forth, and the user can swipe them.
class LaunchScreenPageScroll : public PageScroll {
  Q_OBJECT
  QML_ELEMENT
 public:
  explicit LaunchScreenPageScroll(QQuickItem* parent = nullptr);

  void UpdateBanner();
  void Animate(int index);  // highlights the page's dot

  QList<QPointer<QQuickItem>> pageDots;

 protected:
  void OnActivated() override { scrolling = RunTask(this, ScrollPages(2)); }
  void OnDeactivated() override { scrolling.Stop(); }

 private:
  Task ScrollPages(double firstDelay);

  bool mIncrement = true;
  RunningTask scrolling;
};
