#include "gameserver/http_server.h"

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
constexpr int kLongestLine = 1 << 13, kLongestHead = 1 << 16, kLongestBody = 1 << 20;  // bytes
constexpr int kPatience = 5000, kBetweenRequests = 30000;                              // milliseconds

// A client's connection. Reading and writing time out.
class HttpConnection {
 public:
  explicit HttpConnection(int socket) : socket_(socket) {
    const int yes = 1;
    ::setsockopt(socket, IPPROTO_TCP, TCP_NODELAY, &yes, sizeof yes);
    const timeval patience{kPatience / 1000, 0};
    ::setsockopt(socket, SOL_SOCKET, SO_SNDTIMEO, &patience, sizeof patience);
  }

  bool WaitForData(int patience) const {
    pollfd waiting{socket_, POLLIN, 0};
    return ::poll(&waiting, 1, patience) > 0;
  }

  // Waits for data and appends it to `heard`. Returns false if the client has disconnected or nothing arrives
  // in time.
  bool ReceiveData(int patience = kPatience) {
    char words[1 << 14];
    const ssize_t size = WaitForData(patience) ? ::recv(socket_, words, sizeof words, 0) : 0;
    if (size > 0) heard.append(words, size);
    return size > 0;
  }

  bool SendAll(const QByteArray& what) const {
    for (qsizetype said = 0; said < what.size();) {
      const ssize_t size = ::send(socket_, what.data() + said, size_t(what.size() - said), MSG_NOSIGNAL);
      if (size <= 0) return false;
      said += size;
    }
    return true;
  }

  // Ends the connection after the last reply. Reads what the client is still sending, because closing a
  // socket with unread data can discard the reply.
  void FinishSending() {
    ::shutdown(socket_, SHUT_WR);
    for (int i = 0; i < 1000 && ReceiveData(); ++i) heard.clear();
  }

  QByteArray heard;  // data that was received but not processed yet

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

// Reads the next request. Returns 200 if that worked, the HTTP status for a bad request, or 0 if no complete
// request arrived.
int Read(HttpConnection& caller, HttpRequest& request) {
  QByteArray& heard = caller.heard;
  qsizetype end;
  while ((end = heard.indexOf("\r\n\r\n")) < 0 && heard.size() < kLongestHead)
    if (!caller.ReceiveData(heard.isEmpty() ? kBetweenRequests : kPatience)) return 0;
  if (heard.left(kLongestLine).indexOf("\r\n") < 0) return 414;
  if (end < 0) return 431;

  QByteArrayList lines = heard.left(end).replace("\r\n", "\n").split('\n');
  heard.remove(0, end + 4);
  const QByteArrayList first = lines.takeFirst().split(' ');
  if (first.size() != 3 || !first[2].startsWith("HTTP/1.")) return 400;
  request.verb = first[0];
  request.target = QString::fromUtf8(first[1]);
  request.path = request.target.section('?', 0, 0);
  for (const QByteArray& line : lines) {
    const qsizetype colon = line.indexOf(':');
    if (colon < 1) return 400;
    request.headers[line.left(colon).toLower()] = line.mid(colon + 1).trimmed();
  }
  if (first[2] == "HTTP/1.0") request.headers["connection"] = "close";

  bool isNumber = true;
  const QByteArray size = request.headers.value("content-length", "0");
  const qlonglong length = size.toLongLong(&isNumber);
  // Chunked bodies aren't supported. The app doesn't send any.
  if (!isNumber || length < 0 || request.headers.contains("transfer-encoding")) return 400;
  if (length > kLongestBody) return 413;
  if (request.headers.contains("expect") && !caller.SendAll("HTTP/1.1 100 Continue\r\n\r\n")) return 0;
  while (heard.size() < length)
    if (!caller.ReceiveData()) return 0;
  request.body = heard.left(length);
  heard.remove(0, length);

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
  Web(Answer answer, WebSocketHandover line) : answer(std::move(answer)), line(std::move(line)) {
    const int yes = 1;
    sockaddr_in place{};
    socklen_t size = sizeof place;
    place.sin_family = AF_INET;
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    auto* address = reinterpret_cast<sockaddr*>(&place);
    ::setsockopt(door, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    if (::bind(door, address, size) || ::listen(door, SOMAXCONN) || ::getsockname(door, address, &size)) {
      ::close(door);
      throw std::runtime_error("no free port for the game server");
    }
    port = ntohs(place.sin_port);
    acceptThread = std::thread([this] { AcceptConnections(); });
  }

  ~Web() {
    {
      std::lock_guard lock(mutex);
      closing = true;
      for (int socket : open) ::shutdown(socket, SHUT_RDWR);
    }
    ::shutdown(door, SHUT_RDWR);
    acceptThread.join();
    ::close(door);
    for (ConnectionThread& visit : visits) visit.thread.join();
  }

  int port = 0;

 private:
  struct ConnectionThread {
    std::thread thread;
    std::atomic<bool> isOver = false;
  };

  void AcceptConnections() {
    while (true) {
      const int socket = ::accept4(door, nullptr, nullptr, SOCK_CLOEXEC);
      {
        std::lock_guard lock(mutex);
        if (closing) return void(socket < 0 || ::close(socket));
        if (socket >= 0) open.insert(socket);
      }
      visits.remove_if([](ConnectionThread& visit) { return visit.isOver && (visit.thread.join(), true); });
      if (socket < 0) {  // too many open files
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        continue;
      }
      ConnectionThread& visit = visits.emplace_back();
      visit.thread = std::thread([this, socket, &visit] {
        Serve(socket);
        visit.isOver = true;
      });
    }
  }

  void Serve(int socket) {
    HttpConnection caller(socket);
    const bool isLine = IsLine(caller, socket);
    while (!isLine && AnswerNext(caller)) {
    }
    std::lock_guard lock(mutex);
    open.erase(socket);
    isLine && !closing ? line.take(socket) : void(::close(socket));
  }

  // Answers the next request. Returns false if that was the last one on this connection.
  bool AnswerNext(HttpConnection& caller) {
    HttpRequest request;
    const int status = Read(caller, request);
    if (!status) return false;
    const HttpReply reply = status == 200 ? answer(request) : HttpReply{.status = status};
    if (reply.hangUp) return false;
    const bool isLast = status != 200 || request.headers.value("connection").toLower() == "close";
    if (!caller.SendAll(Write(reply, isLast))) return false;
    if (isLast) caller.FinishSending();
    return !isLast;
  }

  // Checks whether the first request is for a WebSocket. Only peeks at the data, so it can still be read.
  bool IsLine(const HttpConnection& caller, int socket) const {
    char first[64];
    if (line.paths.isEmpty() || !caller.WaitForData(kBetweenRequests)) return false;
    const ssize_t size = ::recv(socket, first, sizeof first, MSG_PEEK);
    const QByteArray words(first, qMax<ssize_t>(0, size));
    return std::ranges::any_of(
        line.paths, [&](const QString& path) { return words.startsWith("GET " + path.toUtf8() + ' '); });
  }

  const Answer answer;
  const WebSocketHandover line;
  const int door = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  std::thread acceptThread;
  std::list<ConnectionThread> visits;  // only used on the thread that accepts connections
  std::mutex mutex;
  std::set<int> open;
  bool closing = false;
};

HttpServer::HttpServer(Answer answer, WebSocketHandover line)
    : web(std::make_unique<Web>(std::move(answer), std::move(line))) {}
HttpServer::~HttpServer() = default;
int HttpServer::Port() const { return web->port; }
