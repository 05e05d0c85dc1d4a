#include "app/single_instance.h"

#include <QDeadlineTimer>
#include <QLocalSocket>
#include <QQuickWindow>
#include <QThread>

#include "engine/files.h"

static constexpr char kToken[] = "XDG_ACTIVATION_TOKEN";
static QString SocketPath() { return Files::Persistent() + "/door"; }

SingleInstance::SingleInstance(QQuickWindow* window) {
  QLocalServer::removeServer(SocketPath());  // deletes the socket file that a crash may have left behind
  server_.listen(SocketPath());
  QObject::connect(&server_, &QLocalServer::newConnection, window, [this, window] {
    QLocalSocket* client = server_.nextPendingConnection();
    const auto respond = [client, window] {
      if (!client->canReadLine()) return;
      // Some desktop environments bring a window to the front only if the app has a token from the user's
      // last click.
      if (const QByteArray token = client->readLine().trimmed(); !token.isEmpty()) qputenv(kToken, token);
      window->setWindowStates(window->windowStates() & ~Qt::WindowMinimized);
      window->raise();
      window->requestActivate();
      client->write("\n");
    };
    QObject::connect(client, &QLocalSocket::readyRead, window, respond);
    QObject::connect(client, &QLocalSocket::disconnected, client, &QObject::deleteLater);
    respond();
  });
}

bool SingleInstance::ActivateRunning(std::chrono::seconds timeout) {
  constexpr int kReplyTimeout = 5000;
  const QDeadlineTimer deadline(timeout);
  QLocalSocket socket;
  while (socket.connectToServer(SocketPath()), !socket.waitForConnected(kReplyTimeout)) {
    if (deadline.hasExpired()) return false;
    QThread::msleep(100);
  }
  socket.write(qgetenv(kToken) + '\n');
  return socket.waitForReadyRead(kReplyTimeout);
}
