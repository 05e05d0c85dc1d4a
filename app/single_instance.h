#pragma once
#include <QLocalServer>
#include <chrono>

class QQuickWindow;

// Makes sure that the app runs only once: starting it again brings the window of the running app to the
// front.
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
