#include "gameserver/listener.h"

#include <httplib.h>
#include <poll.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <set>
#include <stdexcept>
#include <thread>

namespace {

// Grows with the number of connections, so that a call that hangs never keeps others waiting.
class Crew : public httplib::TaskQueue {
 public:
  void enqueue(std::function<void()> job) override {
    std::lock_guard lock(mutex);
    jobs.push_back(std::move(job));
    if (idle < int(jobs.size())) {
      threads.emplace_back([this] { Work(); });
    } else {
      wake.notify_one();
    }
  }

  void shutdown() override {
    {
      std::lock_guard lock(mutex);
      closing = true;
    }
    wake.notify_all();
    for (std::thread& thread : threads) thread.join();
  }

 private:
  void Work() {
    std::unique_lock lock(mutex);
    while (true) {
      ++idle;
      wake.wait(lock, [this] { return closing || !jobs.empty(); });
      --idle;
      if (jobs.empty()) return;
      std::function<void()> job = std::move(jobs.front());
      jobs.pop_front();
      lock.unlock();
      job();
      lock.lock();
    }
  }

  std::mutex mutex;
  std::condition_variable wake;
  std::deque<std::function<void()>> jobs;
  std::vector<std::thread> threads;
  int idle = 0;
  bool closing = false;
};

// A longer body is refused. It is read nevertheless, so that the answer is, too; but not for ever.
constexpr size_t kLongestBody = 1 << 20, kLongestStream = 1 << 24;  // bytes

class Connection : public httplib::Stream {
 public:
  explicit Connection(socket_t socket) : handle(socket) {}

  // False once the other side has gone, or has been silent for half a minute.
  bool AwaitMore() const { return at < filled || Await(POLLIN, 30000); }

  void BeginRequest() { left = kLongestStream; }

  bool is_readable() const override { return at < filled || Await(POLLIN, 5000); }
  bool is_writable() const override { return Await(POLLOUT, 5000); }
  ssize_t read(char* to, size_t size) override {
    if (at == filled) {
      if (!left || !is_readable()) return -1;
      const ssize_t got = ::recv(handle, buffer, sizeof buffer, 0);
      if (got <= 0) return got;
      at = 0;
      filled = size_t(got);
      left -= std::min(left, filled);
    }
    size = std::min(size, filled - at);
    std::memcpy(to, buffer + at, size);
    at += size;
    return ssize_t(size);
  }
  ssize_t write(const char* from, size_t size) override {
    return is_writable() ? ::send(handle, from, size, MSG_NOSIGNAL) : -1;
  }
  void get_remote_ip_and_port(std::string&, int&) const override {}
  void get_local_ip_and_port(std::string&, int&) const override {}
  socket_t socket() const override { return handle; }

 private:
  bool Await(short event, int milliseconds) const {
    pollfd waiting{handle, event, 0};
    return ::poll(&waiting, 1, milliseconds) > 0 && !(waiting.revents & (POLLERR | POLLNVAL));
  }

  socket_t handle;
  char buffer[8192];
  size_t at = 0, filled = 0, left = 0;
};

constexpr char kFormType[] = "x-form-type";

// The text fields of a multipart form. Read here because the library wants a line break behind the last
// boundary.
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

HttpRequest Read(const httplib::Request& from) {
  HttpRequest request;
  request.verb = QByteArray::fromStdString(from.method);
  request.target = QString::fromStdString(from.target);
  request.path = request.target.section('?', 0, 0);
  for (const auto& [name, value] : from.params) {
    // A name that comes twice keeps both values.
    QString& values = request.query[QString::fromStdString(name)];
    values += (values.isEmpty() ? "" : ",") + QString::fromStdString(value);
  }
  for (const auto& [name, value] : from.headers) {
    request.headers[QByteArray::fromStdString(name).toLower()] = QByteArray::fromStdString(value);
  }
  request.body = QByteArray::fromStdString(from.body);
  // The fields of a plain form have been read like a query.
  if (request.headers["content-type"].startsWith("application/x-www-form-urlencoded")) request.body.clear();
  request.isForm = request.headers.contains(kFormType);
  if (request.isForm) request.form = ReadForm(request.body, request.headers[kFormType]);
  return request;
}

thread_local socket_t currentSocket = INVALID_SOCKET;

}  // namespace

class Listener::Web : public httplib::Server {
 public:
  Web(int wanted, Answer answer, Line line) : line(std::move(line)) {
    new_task_queue = [] { return new Crew; };
    set_keep_alive_max_count(100000);
    set_tcp_nodelay(true);
    set_payload_max_length(kLongestBody);
    auto handler = [answer](const httplib::Request& request, httplib::Response& response) {
      const HttpReply reply = answer(Read(request));
      if (reply.hangUp) {
        ::shutdown(currentSocket, SHUT_RDWR);
        return;
      }
      response.status = reply.status;
      response.set_content(reply.body.toStdString(), reply.type.toStdString());
    };
    Get(".*", handler);
    Post(".*", handler);
    Put(".*", handler);
    Delete(".*", handler);
    port = wanted > 0 ? (bind_to_port("127.0.0.1", wanted) ? wanted : -1) : bind_to_any_port("127.0.0.1");
    if (port < 0) throw std::runtime_error("no free port for the game server");
    ::listen(svr_sock_, SOMAXCONN);  // the library lets only five wait
    thread = std::thread([this] { listen_after_bind(); });
    while (!is_running()) std::this_thread::yield();
  }

  ~Web() override {
    stop();
    {
      std::lock_guard lock(mutex);
      closing = true;
      for (socket_t socket : open) ::shutdown(socket, SHUT_RDWR);
    }
    thread.join();
  }

  int port = 0;

 private:
  bool process_and_close_socket(socket_t socket) override {
    {
      std::lock_guard lock(mutex);
      open.insert(socket);
      if (closing) ::shutdown(socket, SHUT_RDWR);
    }
    currentSocket = socket;
    Connection connection(socket);
    if (IsLine(connection)) {
      std::lock_guard lock(mutex);
      open.erase(socket);
      if (closing) return ::close(socket), false;
      line.take(socket);
      return true;
    }
    bool good = true, closed = false;
    while (good && !closed && connection.AwaitMore()) {
      connection.BeginRequest();
      good = process_request(connection, false, closed, [](httplib::Request& request) {
        request.headers.erase("Content-Encoding");  // nobody packs: what is small could grow without end
        const auto type = request.headers.find("Content-Type");
        if (type == request.headers.end() || !type->second.starts_with("multipart/")) return;
        request.headers.emplace(kFormType, type->second);
        request.headers.erase(type);
      });
    }
    std::lock_guard lock(mutex);
    open.erase(socket);
    ::shutdown(socket, SHUT_RDWR);
    ::close(socket);
    return good;
  }

  // Only looks at its first words.
  bool IsLine(const Connection& connection) const {
    char first[64];
    if (line.paths.isEmpty() || !connection.AwaitMore()) return false;
    const ssize_t size = ::recv(connection.socket(), first, sizeof first, MSG_PEEK);
    const QByteArray words(first, qMax<ssize_t>(0, size));
    return std::ranges::any_of(
        line.paths, [&](const QString& path) { return words.startsWith("GET " + path.toUtf8() + ' '); });
  }

  const Line line;
  std::thread thread;
  std::mutex mutex;
  std::set<socket_t> open;
  bool closing = false;
};

Listener::Listener(int port, Answer answer, Line line)
    : web(std::make_unique<Web>(port, std::move(answer), std::move(line))) {}
Listener::~Listener() = default;
int Listener::Port() const { return web->port; }
