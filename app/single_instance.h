#pragma once
#include <QLocalServer>

class QQuickWindow;

// Ensures that only one instance of the app is running. Starting the app again brings the existing window to
// the front.
class SingleInstance {
 public:
  explicit SingleInstance(QQuickWindow* window);
  // Asks the running instance to show its window. Returns false if no instance uses the same data folder, or
  // if it doesn't respond, for example because it is still starting.
  static bool ActivateRunning();

 private:
  // The socket in the data folder. A socket's path is limited to 107 bytes, so it refers to the folder by a
  // file descriptor.
  struct Socket {
    Socket();
    ~Socket();
    int folder;
    QString path;
  };
  Socket socket_;
  QLocalServer server_;
};
