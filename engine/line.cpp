#include "engine/line.h"

#include <QtWebSockets/QWebSocket>

Line::Line(QObject* parent, double beat) : QObject(parent), beat_(beat) {}
Line::~Line() { Close(); }

void Line::Open(const QUrl& address) {
  HangUp();
  address_ = address;
  pause_ = 1;
  Connect();
}

void Line::Close() {
  HangUp();
  underway_.clear();
}

void Line::HangUp() {
  Frames::Stop(next_);
  Frames::Stop(patience_);
  awaited_.reset();
  isOpen_ = false;
  for (Underway& text : underway_) text.awaited.reset();
  if (!socket_) return;
  socket_->disconnect(this);
  socket_->close();
  // not deleted right away, because one of its own signals may have led here
  socket_.release()->deleteLater();
}

bool Line::Send(const QString& text) { return isOpen_ && socket_->sendTextMessage(text) >= 0; }

void Line::Deliver(const QString& text) {
  underway_.push_back({text, nullptr});
  SendUnderway();
}

void Line::SendUnderway() {
  if (!isOpen_) return;
  for (Underway& text : underway_) {
    if (text.awaited) continue;  // already sent on this connection
    text.awaited = std::make_unique<OutsideWork>();
    Send(text.text);
  }
}

void Line::TakeAnswer() {
  if (underway_.empty()) return;
  underway_.pop_front();
  if (underway_.empty()) onDelivered();
}

void Line::Connect() {
  socket_ = std::make_unique<QWebSocket>();
  awaited_ = std::make_unique<OutsideWork>();
  connect(socket_.get(), &QWebSocket::connected, this, [this] {
    awaited_.reset();
    isOpen_ = true;
    Frames::Stop(patience_);
    next_ = Frames::Every(this, beat_, [this] { Beat(); });
    onOpen();
    SendUnderway();
  });
  // Also emitted after an error, and if the server couldn't be reached.
  connect(socket_.get(), &QWebSocket::disconnected, this, &Line::OnLost);
  connect(socket_.get(), &QWebSocket::textMessageReceived, this, [this](const QString& text) {
    if (!text.isEmpty()) return onText(text);
    pause_ = 1;  // not earlier: a server that rejects a client closes the connection right after opening it
    awaited_.reset();
    Frames::Stop(patience_);
  });
  patience_ = Frames::After(this, kPatience, [this] { OnLost(); });
  socket_->open(address_);
}

void Line::OnLost() {
  HangUp();
  next_ = Frames::After(this, pause_, [this] { Connect(); });
  pause_ = qMin(2 * pause_, kLongestPause);
  onLost();
}

void Line::Beat() {
  if (awaited_) return;  // the last heartbeat hasn't been answered yet
  awaited_ = std::make_unique<OutsideWork>();
  patience_ = Frames::After(this, kPatience, [this] { OnLost(); });
  socket_->sendTextMessage({});
}
