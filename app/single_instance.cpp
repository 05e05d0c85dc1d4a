#include "app/single_instance.h"

#include <fcntl.h>
#include <unistd.h>

#include <QFile>
#include <QLocalSocket>
#include <QQuickWindow>

#include "engine/files.h"

static constexpr char kToken[] = "XDG_ACTIVATION_TOKEN";

SingleInstance::Socket::Socket()
    : folder(open(QFile::encodeName(Files::Persistent()).constData(), O_PATH | O_CLOEXEC)),
      path(QStringLiteral("/proc/self/fd/%1/door").arg(folder)) {}

SingleInstance::Socket::~Socket() { close(folder); }

SingleInstance::SingleInstance(QQuickWindow* window) {
  QLocalServer::removeServer(socket_.path);  // deletes the socket file that a crash may have left behind
  server_.listen(socket_.path);
  QObject::connect(&server_, &QLocalServer::newConnection, window, [this, window] {
    QLocalSocket* client = server_.nextPendingConnection();
    const auto respond = [client, window] {
      if (!window->isVisible()) return client->abort();  // this instance is closing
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

bool SingleInstance::ActivateRunning() {
  constexpr int kReplyTimeout = 5000;
  const Socket running;
  QLocalSocket client;
  client.connectToServer(running.path);
  if (!client.waitForConnected(kReplyTimeout)) return false;
  client.write(qgetenv(kToken) + '\n');
  return client.waitForReadyRead(kReplyTimeout);
}
