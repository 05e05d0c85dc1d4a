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
//   line->onOpen.Listen({this, [this] { line->Send(greeting); }});
//   line->onText.Listen({this, [this](const QString& text) { … }});
//   line->Open(address);
//
// Use Deliver() for messages that must arrive. After every reconnect, and after the listeners of onOpen, they
// are sent again in the same order until the server has acknowledged them. So the server may receive a
// message twice.
//
// An empty message is the heartbeat. The server returns it after everything else it had to send. A missing
// reply reveals a dead connection, and tests that step the clock wait for the reply, so they miss no message.
class Line : public QObject {
 public:
  static constexpr double kBeat = 4, kPatience = 12, kLongestPause = 30;  // in seconds

  // `beat`: seconds between two heartbeats.
  explicit Line(QObject* parent = nullptr, double beat = kBeat);
  ~Line() override;

  void Open(const QUrl& address);
  void Close();  // doesn't reconnect, and drops all unacknowledged messages
  bool IsOpen() const { return isOpen_; }
  bool Send(const QString& text);  // returns false if not connected

  void Deliver(const QString& text);
  void TakeAnswer();  // call it when the server has acknowledged the oldest pending message
  bool IsDelivering() const { return !underway_.empty(); }

  Event<> onOpen;
  Event<> onLost;  // the connection broke or couldn't be opened; it will be retried
  Event<const QString&> onText;
  Event<> onDelivered;  // all messages have been acknowledged

 private:
  struct Underway {
    QString text;
    std::unique_ptr<OutsideWork> awaited;
  };
  void Connect();
  void HangUp();
  void SendUnderway();
  void OnLost();
  void Beat();

  const double beat_;
  QUrl address_;
  std::unique_ptr<QWebSocket> socket_;
  bool isOpen_ = false;
  double pause_ = 1;
  Frames::Id next_ = 0, patience_ = 0;
  std::deque<Underway> underway_;
  std::unique_ptr<OutsideWork> awaited_;  // set while connecting, and until a heartbeat is answered
};
