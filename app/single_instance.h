#pragma once
#include <QLocalServer>
#include <chrono>

class QQuickWindow;

// Ensures that only one instance of the app is running. Starting the app again brings the existing window to
// the front.
class SingleInstance {
 public:
  explicit SingleInstance(QQuickWindow* window);
  // Asks the running app to show its window. Returns false if no app is running with the same data folder, or
  // if it doesn't respond. An app that is still starting can't respond yet, so this function keeps trying
  // until the timeout.
  static bool ActivateRunning(std::chrono::seconds timeout = {});

 private:
  QLocalServer server_;
};
