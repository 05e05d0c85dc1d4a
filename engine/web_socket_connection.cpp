#include "engine/web_socket_connection.h"

#include <QtWebSockets/QWebSocket>

WebSocketConnection::WebSocketConnection(QObject* parent, double heartbeatInterval)
    : QObject(parent), heartbeatInterval_(heartbeatInterval) {}
WebSocketConnection::~WebSocketConnection() { Close(); }

void WebSocketConnection::Open(const QUrl& url) {
  Disconnect();
  url_ = url;
  retryDelay_ = 1;
  Connect();
}

void WebSocketConnection::Close() {
  Disconnect();
  unacknowledged_.clear();
}

void WebSocketConnection::Disconnect() {
  Frames::Stop(nextCall_);
  Frames::Stop(timeout_);
  pendingReply_.reset();
  isOpen_ = false;
  for (UnacknowledgedMessage& message : unacknowledged_) message.pendingReply.reset();
  if (!socket_) return;
  socket_->disconnect(this);
  socket_->close();
  // deferred, because one of the socket's own signals may have triggered this call
  socket_.release()->deleteLater();
}

bool WebSocketConnection::Send(const QString& text) { return isOpen_ && socket_->sendTextMessage(text) >= 0; }

void WebSocketConnection::SendReliably(const QString& text) {
  unacknowledged_.push_back({text, nullptr});
  SendUnacknowledged();
}

void WebSocketConnection::SendUnacknowledged() {
  if (!isOpen_) return;
  for (UnacknowledgedMessage& message : unacknowledged_) {
    if (message.pendingReply) continue;  // already sent on this connection
    message.pendingReply = std::make_unique<PendingWork>();
    Send(message.text);
  }
}

QString WebSocketConnection::OnAcknowledged() {
  if (unacknowledged_.empty()) return {};
  const QString text = unacknowledged_.front().text;
  unacknowledged_.pop_front();
  if (unacknowledged_.empty()) onAllAcknowledged();
  return text;
}

void WebSocketConnection::Connect() {
  socket_ = std::make_unique<QWebSocket>();
  pendingReply_ = std::make_unique<PendingWork>();
  connect(socket_.get(), &QWebSocket::connected, this, [this] {
    pendingReply_.reset();
    isOpen_ = true;
    Frames::Stop(timeout_);
    nextCall_ = Frames::Every(this, heartbeatInterval_, [this] { SendHeartbeat(); });
    onOpen();
    SendUnacknowledged();
  });
  // QWebSocket also emits disconnected() after an error, and if it can't reach the server.
  connect(socket_.get(), &QWebSocket::disconnected, this, &WebSocketConnection::OnLost);
  connect(socket_.get(), &QWebSocket::textMessageReceived, this, [this](const QString& text) {
    if (!text.isEmpty()) return onText(text);
    // Reset the retry delay only after a heartbeat, not when the connection opens: a server that rejects a
    // client closes the connection right after opening it.
    retryDelay_ = 1;
    pendingReply_.reset();
    Frames::Stop(timeout_);
  });
  timeout_ = Frames::After(this, kTimeout, [this] { OnLost(); });
  socket_->open(url_);
}

void WebSocketConnection::OnLost() {
  Disconnect();
  nextCall_ = Frames::After(this, retryDelay_, [this] { Connect(); });
  retryDelay_ = qMin(2 * retryDelay_, kMaxRetryDelay);
  onLost();
}

void WebSocketConnection::SendHeartbeat() {
  if (pendingReply_) return;  // the last heartbeat hasn't been answered yet
  pendingReply_ = std::make_unique<PendingWork>();
  timeout_ = Frames::After(this, kTimeout, [this] { OnLost(); });
  socket_->sendTextMessage({});
}
