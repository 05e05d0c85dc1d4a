#include "app/single_instance.h"

#include <QDeadlineTimer>
#include <QLocalSocket>
#include <QQuickWindow>
#include <QThread>

#include "engine/files.h"

static constexpr char kToken[] = "XDG_ACTIVATION_TOKEN";
static QString SocketPath() { return Files::Persistent() + "/door"; }

SingleInstance::SingleInstance(QQuickWindow* window) {
  QLocalServer::removeServer(SocketPath());  // left over if the app has crashed
  server_.listen(SocketPath());
  QObject::connect(&server_, &QLocalServer::newConnection, window, [this, window] {
    QLocalSocket* caller = server_.nextPendingConnection();
    const auto answer = [caller, window] {
      if (!caller->canReadLine()) return;
      // Some desktops let a window come to the front only with a token from the user's last click.
      if (const QByteArray token = caller->readLine().trimmed(); !token.isEmpty()) qputenv(kToken, token);
      window->setWindowStates(window->windowStates() & ~Qt::WindowMinimized);
      window->raise();
      window->requestActivate();
      caller->write("\n");
    };
    QObject::connect(caller, &QLocalSocket::readyRead, window, answer);
    QObject::connect(caller, &QLocalSocket::disconnected, caller, &QObject::deleteLater);
    answer();
  });
}

bool SingleInstance::ActivateRunning(std::chrono::seconds patience) {
  constexpr int kPatience = 5000;
  const QDeadlineTimer tries(patience);
  QLocalSocket door;
  while (door.connectToServer(SocketPath()), !door.waitForConnected(kPatience)) {
    if (tries.hasExpired()) return false;
    QThread::msleep(100);
  }
  door.write(qgetenv(kToken) + '\n');
  return door.waitForReadyRead(kPatience);
}
