#pragma once
#include <QByteArray>
#include <QMap>
#include <QStringList>
#include <functional>
#include <memory>

// One request as it came over the wire, and what goes back.
struct HttpRequest {
  QByteArray verb;
  QString target;  // as sent
  QString path;    // the same without the query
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
  bool hangUp = false;  // close the connection without a word
};

// Speaks HTTP on a free loopback port, every connection on a thread of its own. Goes away at once: whoever is
// still connected is hung up on.
class Listener {
 public:
  using Answer = std::function<HttpReply(const HttpRequest&)>;
  // A connection whose first request is for one of these paths doesn't speak HTTP for long: it is given away.
  struct Line {
    QStringList paths;
    std::function<void(qintptr socket)> take;
  };
  explicit Listener(Answer answer, Line line = {});
  ~Listener();
  int Port() const;

 private:
  class Web;
  std::unique_ptr<Web> web;
};
