#pragma once
#include <QByteArray>
#include <QMap>
#include <QStringList>
#include <functional>
#include <memory>

// An HTTP request and the reply to it.
struct HttpRequest {
  QByteArray verb;
  QString target;  // path and query, as sent
  QString path;    // without the query
  QMap<QString, QString> query;
  QMap<QByteArray, QByteArray> headers;  // names in lower case
  QByteArray body;
  QMap<QString, QString> form;  // the text fields of a multipart body
  bool isForm = false;
};

struct HttpReply {
  int status = 200;
  QByteArray type = "application/json";
  QByteArray body = {};
  bool closeWithoutReply = false;
};

// An HTTP server on a free port of the loopback interface, with one thread per connection. The destructor
// disconnects all clients.
class HttpServer {
 public:
  using Answer = std::function<HttpReply(const HttpRequest&)>;
  // Connections whose first request is for one of these paths are WebSockets, and are handed over to `take`.
  struct WebSocketHandover {
    QStringList paths;
    std::function<void(qintptr socket)> take;
  };
  explicit HttpServer(Answer answer, WebSocketHandover webSockets = {});
  ~HttpServer();
  int Port() const;

 private:
  class Web;
  std::unique_ptr<Web> web;
};
