#pragma once
#include <QPointer>
#include <QQuickItem>

// The wheel that turns, and blocks what lies below it, while something is on its way. One at a time for the
// whole app; those over single pictures don't count.
class LoadingSpinner {
 public:
  void StartLoadingSpinner(QQuickItem* parent = nullptr);  // none: over the whole screen
  void StopLoadingSpinner();
  bool IsLoaderIsRunning() const { return loader_; }

  static QQuickItem* Create(QQuickItem* parent);
  static bool IsBelow(QQuickItem* parent);

 private:
  QPointer<QQuickItem> loader_;
};
