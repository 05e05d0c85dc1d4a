#include "engine/web_socket_connection.h"

#include <QtWebSockets/QWebSocket>

WebSocketConnection::WebSocketConnection(QObject* parent, double beat) : QObject(parent), beat_(beat) {}
WebSocketConnection::~WebSocketConnection() { Close(); }

void WebSocketConnection::Open(const QUrl& address) {
  Disconnect();
  address_ = address;
  pause_ = 1;
  Connect();
}

void WebSocketConnection::Close() {
  Disconnect();
  unacknowledged_.clear();
}

void WebSocketConnection::Disconnect() {
  Frames::Stop(next_);
  Frames::Stop(patience_);
  awaited_.reset();
  isOpen_ = false;
  for (UnacknowledgedMessage& text : unacknowledged_) text.awaited.reset();
  if (!socket_) return;
  socket_->disconnect(this);
  socket_->close();
  // not deleted right away, because one of its own signals may have led here
  socket_.release()->deleteLater();
}

bool WebSocketConnection::Send(const QString& text) { return isOpen_ && socket_->sendTextMessage(text) >= 0; }

void WebSocketConnection::SendReliably(const QString& text) {
  unacknowledged_.push_back({text, nullptr});
  SendUnacknowledged();
}

void WebSocketConnection::SendUnacknowledged() {
  if (!isOpen_) return;
  for (UnacknowledgedMessage& text : unacknowledged_) {
    if (text.awaited) continue;  // already sent on this connection
    text.awaited = std::make_unique<PendingWork>();
    Send(text.text);
  }
}

void WebSocketConnection::OnAcknowledged() {
  if (unacknowledged_.empty()) return;
  unacknowledged_.pop_front();
  if (unacknowledged_.empty()) onAllAcknowledged();
}

void WebSocketConnection::Connect() {
  socket_ = std::make_unique<QWebSocket>();
  awaited_ = std::make_unique<PendingWork>();
  connect(socket_.get(), &QWebSocket::connected, this, [this] {
    awaited_.reset();
    isOpen_ = true;
    Frames::Stop(patience_);
    next_ = Frames::Every(this, beat_, [this] { SendHeartbeat(); });
    onOpen();
    SendUnacknowledged();
  });
  // Also emitted after an error, and if the server couldn't be reached.
  connect(socket_.get(), &QWebSocket::disconnected, this, &WebSocketConnection::OnLost);
  connect(socket_.get(), &QWebSocket::textMessageReceived, this, [this](const QString& text) {
    if (!text.isEmpty()) return onText(text);
    pause_ = 1;  // not earlier: a server that rejects a client closes the connection right after opening it
    awaited_.reset();
    Frames::Stop(patience_);
  });
  patience_ = Frames::After(this, kTimeout, [this] { OnLost(); });
  socket_->open(address_);
}

void WebSocketConnection::OnLost() {
  Disconnect();
  next_ = Frames::After(this, pause_, [this] { Connect(); });
  pause_ = qMin(2 * pause_, kMaxRetryDelay);
  onLost();
}

void WebSocketConnection::SendHeartbeat() {
  if (awaited_) return;  // the last heartbeat hasn't been answered yet
  awaited_ = std::make_unique<PendingWork>();
  patience_ = Frames::After(this, kTimeout, [this] { OnLost(); });
  socket_->sendTextMessage({});
}
