#pragma once
#include <QLocalServer>
#include <chrono>

class QQuickWindow;

// Ensures that only one instance of the app is running. Starting the app again brings the existing window to
// the front.
class SingleInstance {
 public:
  explicit SingleInstance(QQuickWindow* window);
  // Asks the running instance to show its window. Keeps trying until the timeout, because an instance that is
  // still starting can't respond yet. Returns false if no instance uses the same data folder, or if it
  // doesn't respond.
  static bool ActivateRunning(std::chrono::seconds timeout = {});

 private:
  QLocalServer server_;
};
