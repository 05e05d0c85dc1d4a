#pragma once
#include <QLocalServer>

class QQuickWindow;

// Who starts the app a second time rings at the first one, whose window comes forward.
class Doorbell {
 public:
  explicit Doorbell(QQuickWindow* window);
  // False when there is no open app that keeps its files in the same folder, or it doesn't answer.
  static bool Ring();

 private:
  QLocalServer server_;
};
