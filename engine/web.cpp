#include "engine/web.h"

#include <curl/curl.h>

#include <QCoreApplication>
#include <QHostAddress>
#include <QNetworkInformation>
#include <QPointer>
#include <QSocketNotifier>
#include <QTimer>
#include <QUrl>
#include <map>
#include <memory>
#include <unordered_set>

#include "engine/frames.h"

namespace {

int timeoutCount = 0;

bool reachable = true;

bool IsAllowed(const QString& url) {
  const QString scheme = QUrl(url, QUrl::TolerantMode).scheme();
  return scheme == "https" || (scheme == "http" && Web::IsLoopback(url));
}

class Exchange : public QObject {
 public:
  Exchange(WebRequest request, std::function<void(const WebReply&)> done)
      : request(std::move(request)), done(std::move(done)) {}
  ~Exchange() override {
    curl_easy_cleanup(curl);
    curl_slist_free_all(headers);
  }

  void Prepare() {
    curl = curl_easy_init();
    Set(CURLOPT_PRIVATE, this);
    url = request.url.toUtf8();
    Set(CURLOPT_URL, url.constData());
    Set(CURLOPT_PATH_AS_IS, 1L);
    Set(CURLOPT_HTTP_VERSION, long(CURL_HTTP_VERSION_1_1));
    Set(CURLOPT_CUSTOMREQUEST, request.verb.constData());
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_CONNECTTIMEOUT, 3600L);  // effectively disabled: OnTimeout() handles timeouts
    // By default, libcurl uses the proxy from the environment even for localhost.
    if (Web::IsLoopback(request.url)) Set(CURLOPT_NOPROXY, "*");
    if (request.verb == "POST" || request.verb == "PUT" || !request.body.isEmpty()) {
      Set(CURLOPT_POSTFIELDSIZE, long(request.body.size()));
      Set(CURLOPT_POSTFIELDS, request.body.constData());
    }
    // If the server closes a reused connection without replying, libcurl sends the request again. Requests
    // that change something must not be sent twice, so they get a new connection.
    if (request.changes) {
      Set(CURLOPT_FRESH_CONNECT, 1L);
      Set(CURLOPT_FORBID_REUSE, 1L);
    } else if (request.headers.isEmpty()) {  // otherwise, a redirect could leak credentials in the headers
      Set(CURLOPT_FOLLOWLOCATION, 1L);
      Set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
    }
    headers = curl_slist_append(headers, "Expect:");
    for (const auto& [name, value] : request.headers) {
      QByteArray line = value.isEmpty() ? name + ";" : name + ": " + value;
      headers = curl_slist_append(headers, line.replace('\r', ' ').replace('\n', ' ').constData());
    }
    Set(CURLOPT_HTTPHEADER, headers);
    Set(CURLOPT_WRITEDATA, this);
    Set(
        CURLOPT_WRITEFUNCTION, +[](char* data, size_t size, size_t count, Exchange* self) {
          self->reply.body.append(data, qsizetype(size * count));
          self->RestartTimeout();
          return size * count;
        });
  }

  void RestartTimeout() {
    Frames::Stop(timeoutCall);
    timeoutCall = Frames::After(this, request.timeout, [this] { OnTimeout(); });
  }

  void OnTimeout();

  void Finish(bool arrived) {
    if (arrived) {
      long status = 0;
      curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
      reply.arrived = true;
      reply.status = int(status);
    } else {
      reply = {};
    }
    done(reply);
  }

  CURL* curl = nullptr;

 private:
  template <class Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(curl, option, value);
  }

  WebRequest request;
  std::function<void(const WebReply&)> done;
  QByteArray url;
  curl_slist* headers = nullptr;
  Frames::Id timeoutCall = 0;
  WebReply reply;
  PendingWork work;
};

// Connects libcurl to Qt's event loop: runs it whenever one of its sockets or its timer is ready.
class Libcurl : public QObject {
 public:
  static Libcurl& Get() {
    static QPointer<Libcurl> instance;
    if (!instance) {
      instance = new Libcurl;
      qAddPostRoutine([] { delete instance; });
    }
    return *instance;
  }

  void Start(Exchange* exchange) {
    exchanges_.insert(exchange);
    exchange->Prepare();
    exchange->RestartTimeout();
    curl_multi_add_handle(multi_, exchange->curl);
  }

  void Complete(Exchange* exchange, bool arrived) {
    curl_multi_remove_handle(multi_, exchange->curl);
    exchanges_.erase(exchange);
    const std::unique_ptr<Exchange> ended(exchange);
    ended->Finish(arrived);
  }

 private:
  Libcurl() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
    timer_.setSingleShot(true);
    connect(&timer_, &QTimer::timeout, this, [this] { ProcessSocket(CURL_SOCKET_TIMEOUT, 0); });
    curl_multi_setopt(multi_, CURLMOPT_TIMERDATA, this);
    curl_multi_setopt(
        multi_, CURLMOPT_TIMERFUNCTION, +[](CURLM*, long milliseconds, Libcurl* self) {
          milliseconds < 0 ? self->timer_.stop() : self->timer_.start(int(milliseconds));
          return 0;
        });
    curl_multi_setopt(multi_, CURLMOPT_SOCKETDATA, this);
    curl_multi_setopt(
        multi_, CURLMOPT_SOCKETFUNCTION, +[](CURL*, curl_socket_t socket, int what, Libcurl* self, void*) {
          self->Watch(socket, what);
          return 0;
        });
  }
  ~Libcurl() override {
    for (Exchange* exchange : exchanges_) {
      curl_multi_remove_handle(multi_, exchange->curl);
      delete exchange;
    }
    curl_multi_cleanup(multi_);
  }

  void Watch(curl_socket_t socket, int what) {
    const auto watch = [&](QSocketNotifier::Type type, int event) {
      Notifier notifier(new QSocketNotifier(socket, type));
      connect(notifier.get(), &QSocketNotifier::activated, this,
              [this, socket, event] { ProcessSocket(socket, event); });
      notifiers_.emplace(socket, std::move(notifier));
    };
    notifiers_.erase(socket);
    if (what == CURL_POLL_REMOVE) return;
    if (what & CURL_POLL_IN) watch(QSocketNotifier::Read, CURL_CSELECT_IN);
    if (what & CURL_POLL_OUT) watch(QSocketNotifier::Write, CURL_CSELECT_OUT);
  }

  void ProcessSocket(curl_socket_t socket, int event) {
    int running = 0, left = 0;
    curl_multi_socket_action(multi_, socket, event, &running);
    while (CURLMsg* message = curl_multi_info_read(multi_, &left)) {
      if (message->msg != CURLMSG_DONE) continue;
      Exchange* exchange = nullptr;
      const bool arrived = message->data.result == CURLE_OK;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &exchange);
      Complete(exchange, arrived);
    }
  }

  // Disables a notifier immediately, but deletes it later, because it may be removed while its own signal is
  // being handled.
  struct DeleteLater {
    void operator()(QSocketNotifier* notifier) const {
      notifier->setEnabled(false);
      notifier->deleteLater();
    }
  };
  using Notifier = std::unique_ptr<QSocketNotifier, DeleteLater>;

  CURLM* multi_;
  QTimer timer_;
  std::unordered_set<Exchange*> exchanges_;
  std::multimap<curl_socket_t, Notifier> notifiers_;
};

void Exchange::OnTimeout() {
  ++timeoutCount;
  Libcurl::Get().Complete(this, false);
}

}  // namespace

void Web::Send(WebRequest request, std::function<void(const WebReply&)> done) {
  if (reachable && IsAllowed(request.url)) {
    Libcurl::Get().Start(new Exchange(std::move(request), std::move(done)));
  } else {
    Frames::Next(qApp, [done = std::move(done)] { done({}); });
  }
}

bool Web::IsLoopback(const QString& url) {
  const QString host = QUrl(url, QUrl::TolerantMode).host();
  return host == "localhost" || QHostAddress(host).isLoopback();
}

bool Web::IsReachable(const QString& url) {
  if (!reachable || IsLoopback(url)) return reachable;
  // Load Qt's network information backend only when it is needed, because that takes time. Users of the
  // built-in server don't need it. If no backend is available, assume that there is a connection.
  using Network = QNetworkInformation;
  return !Network::loadBackendByFeatures(Network::Feature::Reachability) ||
         Network::instance()->reachability() != Network::Reachability::Disconnected;
}
void Web::SetReachable(bool isReachable) { reachable = isReachable; }
int Web::TimeoutCount() { return timeoutCount; }
