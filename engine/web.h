#pragma once
#include <QByteArray>
#include <QList>
#include <QString>
#include <functional>
#include <utility>

struct WebRequest {
  QByteArray verb = "GET";
  QString url;
  QList<std::pair<QByteArray, QByteArray>> headers;  // sent in this order
  QByteArray body;
  // whether the request changes data on the server; if so, it is never resent automatically
  bool changes = false;
  double timeout = 60;  // maximum time without receiving any data, in seconds
};

struct WebReply {
  bool arrived = false;  // false if there was no connection, or after a timeout
  int status = 0;
  QByteArray body;
  bool IsGood() const { return arrived && status >= 200 && status < 300; }
};

// Sends any number of HTTPS requests in parallel. Plain HTTP is allowed only for localhost. Callbacks run on
// the main thread, in the order in which the replies arrive, and never before Send() has returned.
class Web {
 public:
  static void Send(WebRequest request, std::function<void(const WebReply&)> done);

  // Returns whether the device has a network connection that could reach this URL. localhost is always
  // reachable, unless a test has turned the network off with SetReachable(false), which makes every request
  // fail.
  static bool IsReachable(const QString& url);
  static void SetReachable(bool reachable);
  static bool IsLoopback(const QString& url);
  static int TimeoutCount();
};
