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
  bool changes = false;  // asks the server to change something: sent once and never again
  double patience = 60;  // seconds without a sign of life after which it counts as unanswered
};

struct WebReply {
  bool arrived = false;  // false: no connection, or silence for too long
  int status = 0;
  QByteArray body;
  bool IsGood() const { return arrived && status >= 200 && status < 300; }
};

// Requests over HTTPS, any number at a time; plain HTTP goes no further than this machine. Answers come on
// the main thread, in the order in which they arrive, and never before Send() has returned.
class Web {
 public:
  static void Send(WebRequest request, std::function<void(const WebReply&)> done);

  // Whether the device has a network that could lead there. This machine itself is always in reach. A test
  // may take the network away; then nothing arrives at all.
  static bool IsReachable(const QString& address);
  static void SetReachable(bool reachable);
  static bool IsThisMachine(const QString& address);
  // How many requests were given up so far because nothing was heard.
  static int GivenUp();
};
