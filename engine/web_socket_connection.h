#pragma once
#include <QObject>
#include <QUrl>
#include <deque>
#include <memory>

#include "engine/callback.h"
#include "engine/frames.h"

class QWebSocket;

// A WebSocket connection that exchanges text messages with a server. If it breaks, it reconnects after one
// second, then after two, four, and so on.
//
//   connection->onOpen.Listen({this, [this] { connection->Send(greeting); }});
//   connection->onText.Listen({this, [this](const QString& text) { … }});
//   connection->Open(url);
//
// Use SendReliably() for messages that must arrive. After every reconnect, unacknowledged messages are sent
// again in the same order, once the listeners of onOpen have run. So the server may receive a message twice.
//
// An empty message is the heartbeat. The server returns it after sending everything else that was pending. If
// no reply arrives, the connection is dead. Tests that step the clock wait for the reply, so that they don't
// miss any messages.
class WebSocketConnection : public QObject {
 public:
  static constexpr double kHeartbeatInterval = 4, kTimeout = 12, kMaxRetryDelay = 30;  // in seconds

  // `heartbeatInterval`: in seconds
  explicit WebSocketConnection(QObject* parent = nullptr, double heartbeatInterval = kHeartbeatInterval);
  ~WebSocketConnection() override;

  void Open(const QUrl& url);
  void Close();  // doesn't reconnect, and drops all unacknowledged messages
  bool IsOpen() const { return isOpen_; }
  bool Send(const QString& text);  // returns false if not connected

  void SendReliably(const QString& text);
  // Call this when the server has acknowledged the oldest pending message. Returns that message.
  QString OnAcknowledged();
  bool HasUnacknowledged() const { return !unacknowledged_.empty(); }

  Event<> onOpen;
  Event<> onLost;  // the connection was lost or couldn't be opened; it will be retried
  Event<const QString&> onText;
  Event<> onAllAcknowledged;

 private:
  struct UnacknowledgedMessage {
    QString text;
    std::unique_ptr<PendingWork> pendingReply;
  };
  void Connect();
  void Disconnect();
  void SendUnacknowledged();
  void OnLost();
  void SendHeartbeat();

  const double heartbeatInterval_;
  QUrl url_;
  std::unique_ptr<QWebSocket> socket_;
  bool isOpen_ = false;
  double retryDelay_ = 1;
  Frames::Id nextCall_ = 0, timeout_ = 0;
  std::deque<UnacknowledgedMessage> unacknowledged_;
  // set while connecting, and while waiting for the reply to a heartbeat
  std::unique_ptr<PendingWork> pendingReply_;
};
