#include "gameserver/core/http_server.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <atomic>
#include <list>
#include <mutex>
#include <set>
#include <stdexcept>
#include <thread>

namespace {

// Requests that exceed these limits are refused.
constexpr int kMaxLine = 1 << 13, kMaxHead = 1 << 16, kMaxBody = 1 << 20;  // bytes
constexpr int kTransferTimeout = 5000, kIdleTimeout = 30000;               // milliseconds

// A client's connection, with timeouts for reading and writing.
class HttpConnection {
 public:
  explicit HttpConnection(int socket) : socket_(socket) {
    const int yes = 1;
    ::setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    const timeval timeout{kTransferTimeout / 1000, 0};
    ::setsockopt(socket, SOL_SOCKET, SO_SNDTIMEO, &timeout, sizeof timeout);
  }

  bool WaitForData(int timeout) const {
    pollfd waiting{socket_, POLLIN, 0};
    return ::poll(&waiting, 1, timeout) > 0;
  }

  // Waits for data and appends it to `received`. Returns false if the client has disconnected or nothing
  // arrives in time.
  bool ReceiveData(int timeout = kTransferTimeout) {
    char buffer[1 << 14];
    const ssize_t size = WaitForData(timeout) ? ::recv(socket_, buffer, sizeof buffer, 0) : 0;
    if (size > 0) received.append(buffer, size);
    return size > 0;
  }

  bool SendAll(const QByteArray& data) const {
    for (qsizetype sent = 0; sent < data.size();) {
      const ssize_t size = ::send(socket_, data.data() + sent, size_t(data.size() - sent), MSG_NOSIGNAL);
      if (size <= 0) return false;
      sent += size;
    }
    return true;
  }

  // Ends the connection after the last reply. Reads what the client is still sending, because closing a
  // socket with unread data can discard the reply.
  void FinishSending() {
    ::shutdown(socket_, SHUT_WR);
    for (int i = 0; i < 1000 && ReceiveData(); ++i) received.clear();
  }

  QByteArray received;  // data received but not yet processed

 private:
  const int socket_;
};

QString Decoded(QByteArray text) {
  return QString::fromUtf8(QByteArray::fromPercentEncoding(text.replace('+', ' ')));
}

QMap<QString, QString> ReadQuery(const QByteArray& query) {
  QMap<QString, QString> all;
  for (const QByteArray& part : query.split('&')) {
    if (part.isEmpty()) continue;
    const qsizetype end = part.indexOf('=');
    // If a key occurs more than once, its values are joined with commas.
    QString& values = all[Decoded(part.left(end))];
    values += (values.isEmpty() ? "" : ",") + (end < 0 ? QString() : Decoded(part.mid(end + 1)));
  }
  return all;
}

// Returns the text fields of a multipart form.
QMap<QString, QString> ReadForm(const QByteArray& body, const QByteArray& type) {
  QMap<QString, QString> fields;
  const QByteArray boundary = "--" + type.mid(type.indexOf("boundary=") + 9);
  for (qsizetype at = body.indexOf(boundary); at >= 0;) {
    const qsizetype start = at + boundary.size(), end = body.indexOf("\r\n" + boundary, start);
    if (end < 0) break;
    const QByteArray part = body.mid(start, end - start);
    const qsizetype text = part.indexOf("\r\n\r\n"), name = part.indexOf("name=\"") + 6;
    if (text < 0 || name < 6 || name > text) break;
    fields[QString::fromUtf8(part.mid(name, part.indexOf('"', name) - name))] =
        QString::fromUtf8(part.mid(text + 4));
    at = end + 2;
  }
  return fields;
}

// Reads the next request. Returns 200 on success, an HTTP error status for a bad request, or 0 if no complete
// request arrived.
int Read(HttpConnection& connection, HttpRequest& request) {
  QByteArray& received = connection.received;
  qsizetype end;
  while ((end = received.indexOf("\r\n\r\n")) < 0 && received.size() < kMaxHead)
    if (!connection.ReceiveData(received.isEmpty() ? kIdleTimeout : kTransferTimeout)) return 0;
  if (received.left(kMaxLine).indexOf("\r\n") < 0) return 414;
  if (end < 0) return 431;

  QByteArrayList headerLines = received.left(end).replace("\r\n", "\n").split('\n');
  received.remove(0, end + 4);
  const QByteArrayList first = headerLines.takeFirst().split(' ');
  if (first.size() != 3 || !first[2].startsWith("HTTP/1.")) return 400;
  request.verb = first[0];
  request.target = QString::fromUtf8(first[1]);
  request.path = request.target.section('?', 0, 0);
  for (const QByteArray& line : headerLines) {
    const qsizetype colon = line.indexOf(':');
    if (colon < 1) return 400;
    request.headers[line.left(colon).toLower()] = line.mid(colon + 1).trimmed();
  }
  if (first[2] == "HTTP/1.0") request.headers["connection"] = "close";

  bool isNumber = true;
  const QByteArray size = request.headers.value("content-length", "0");
  const qlonglong length = size.toLongLong(&isNumber);
  // Chunked bodies aren't supported, because the app doesn't send any.
  if (!isNumber || length < 0 || request.headers.contains("transfer-encoding")) return 400;
  if (length > kMaxBody) return 413;
  if (request.headers.contains("expect") && !connection.SendAll("HTTP/1.1 100 Continue\r\n\r\n")) return 0;
  while (received.size() < length)
    if (!connection.ReceiveData()) return 0;
  request.body = received.left(length);
  received.remove(0, length);

  const qsizetype mark = first[1].indexOf('?');
  QByteArray query = mark < 0 ? QByteArray() : first[1].mid(mark + 1);
  const QByteArray type = request.headers.value("content-type");
  if (type.startsWith("application/x-www-form-urlencoded")) query += '&' + std::exchange(request.body, {});
  request.query = ReadQuery(query);
  request.isForm = type.startsWith("multipart/");
  if (request.isForm) request.form = ReadForm(request.body, type);
  return 200;
}

QByteArray Write(const HttpReply& reply, bool isLast) {
  return "HTTP/1.1 " + QByteArray::number(reply.status) + " \r\nContent-Type: " + reply.type +
         "\r\nContent-Length: " + QByteArray::number(reply.body.size()) +
         (isLast ? "\r\nConnection: close" : "") + "\r\n\r\n" + reply.body;
}

}  // namespace

class HttpServer::Web {
 public:
  Web(Answer answer, WebSocketHandover webSockets)
      : answer(std::move(answer)), webSockets(std::move(webSockets)) {
    const int yes = 1;
    sockaddr_in loopback{};
    socklen_t size = sizeof loopback;
    loopback.sin_family = AF_INET;
    loopback.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* address = reinterpret_cast<sockaddr*>(&loopback);
    ::setsockopt(listenSocket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    if (::bind(listenSocket, address, size) || ::listen(listenSocket, SOMAXCONN) ||
        ::getsockname(listenSocket, address, &size)) {
      ::close(listenSocket);
      throw std::runtime_error("no free port for the game server");
    }
    port = ntohs(loopback.sin_port);
    acceptThread = std::thread([this] { AcceptConnections(); });
  }

  ~Web() {
    {
      std::lock_guard lock(mutex);
      isClosing = true;
      for (int socket : openSockets) ::shutdown(socket, SHUT_RDWR);
    }
    ::shutdown(listenSocket, SHUT_RDWR);
    acceptThread.join();
    ::close(listenSocket);
    for (ConnectionThread& connection : connections) connection.thread.join();
  }

  int port = 0;

 private:
  struct ConnectionThread {
    std::thread thread;
    std::atomic<bool> isDone = false;
  };

  void AcceptConnections() {
    while (true) {
      const int socket = ::accept4(listenSocket, nullptr, nullptr, SOCK_CLOEXEC);
      {
        std::lock_guard lock(mutex);
        if (isClosing) return void(socket < 0 || ::close(socket));
        if (socket >= 0) openSockets.insert(socket);
      }
      connections.remove_if(
          [](ConnectionThread& connection) { return connection.isDone && (connection.thread.join(), true); });
      if (socket < 0) {  // accept4() failed, usually because too many files are open; retry shortly
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        continue;
      }
      ConnectionThread& connection = connections.emplace_back();
      connection.thread = std::thread([this, socket, &connection] {
        Serve(socket);
        connection.isDone = true;
      });
    }
  }

  void Serve(int socket) {
    HttpConnection connection(socket);
    const bool isWebSocket = IsWebSocketRequest(connection, socket);
    while (!isWebSocket && AnswerNext(connection)) {
    }
    std::lock_guard lock(mutex);
    openSockets.erase(socket);
    if (isWebSocket && !isClosing)
      webSockets.take(socket);
    else
      ::close(socket);
  }

  // Answers the next request. Returns false if that was the last one on this connection.
  bool AnswerNext(HttpConnection& connection) {
    HttpRequest request;
    const int status = Read(connection, request);
    if (!status) return false;
    const HttpReply reply = status == 200 ? answer(request) : HttpReply{.status = status};
    if (reply.closeWithoutReply) return false;
    const bool isLast = status != 200 || request.headers.value("connection").toLower() == "close";
    if (!connection.SendAll(Write(reply, isLast))) return false;
    if (isLast) connection.FinishSending();
    return !isLast;
  }

  // Checks whether the first request is for a WebSocket. Only peeks at the data, so it can still be read.
  bool IsWebSocketRequest(const HttpConnection& connection, int socket) const {
    char buffer[64];
    if (webSockets.paths.isEmpty() || !connection.WaitForData(kIdleTimeout)) return false;
    const ssize_t size = ::recv(socket, buffer, sizeof buffer, MSG_PEEK);
    const QByteArray start(buffer, qMax<ssize_t>(0, size));
    return std::ranges::any_of(webSockets.paths, [&](const QString& path) {
      return start.startsWith("GET " + path.toUtf8() + ' ');
    });
  }

  const Answer answer;
  const WebSocketHandover webSockets;
  const int listenSocket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  std::thread acceptThread;
  std::list<ConnectionThread> connections;  // only used on the thread that accepts connections
  std::mutex mutex;
  std::set<int> openSockets;
  bool isClosing = false;
};

HttpServer::HttpServer(Answer answer, WebSocketHandover webSockets)
    : web(std::make_unique<Web>(std::move(answer), std::move(webSockets))) {}
HttpServer::~HttpServer() = default;
int HttpServer::Port() const { return web->port; }
