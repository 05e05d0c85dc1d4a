#pragma once
#include <QLocalServer>
#include <chrono>

class QQuickWindow;

// Who starts the app a second time rings at the first one, whose window comes forward.
class Doorbell {
 public:
  explicit Doorbell(QQuickWindow* window);
  // False when there is no open app that keeps its files in the same folder, or it doesn't answer. One that
  // is still starting has no door yet; whoever knows of it has patience.
  static bool Ring(std::chrono::seconds patience = {});

 private:
  QLocalServer server_;
};
