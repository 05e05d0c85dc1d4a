#pragma once
#include <QByteArray>
#include <QMap>
#include <QStringList>
#include <functional>
#include <memory>

struct HttpRequest {
  QByteArray verb;
  QString target;  // path and query, as sent
  QString path;    // without the query
  QMap<QString, QString> query;
  QMap<QByteArray, QByteArray> headers;  // names are in lowercase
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
  // If the first request on a connection is for one of `paths`, the connection is a WebSocket, and its socket
  // is handed over to `take`.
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
