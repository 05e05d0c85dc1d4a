#pragma once
#include <QObject>
#include <QUrl>
#include <deque>
#include <memory>

#include "engine/callback.h"
#include "engine/frames.h"

class QWebSocket;

// A standing line to a server, on which both sides send texts. One that breaks is made anew: after a second,
// then after two, after four, and so on.
//
//   line->onOpen.Listen({this, [this] { line->Send(greeting); }});
//   line->onText.Listen({this, [this](const QString& text) { … }});
//   line->Open(address);
//
// What must arrive is delivered: it is said again on each new line, after the greeting, until the other side
// has answered it, and always in the same order. So it may be heard twice.
//
// The empty text is its heartbeat. The other side gives it back once it has sent all that it had to say, so a
// dead line is noticed, and whoever steps time misses nothing.
class Line : public QObject {
 public:
  static constexpr double kBeat = 4, kPatience = 12, kLongestPause = 30;  // seconds

  // `beat` is how often it speaks while there is nothing to say.
  explicit Line(QObject* parent = nullptr, double beat = kBeat);
  ~Line() override;

  void Open(const QUrl& address);
  void Close();  // for good: what is still to be delivered is forgotten
  bool IsOpen() const { return isOpen_; }
  bool Send(const QString& text);  // false: there is no line

  void Deliver(const QString& text);
  void TakeAnswer();  // to the first that has none
  bool IsDelivering() const { return !underway_.empty(); }

  Event<> onOpen;
  Event<> onLost;  // or could not be made; it is tried again
  Event<const QString&> onText;
  Event<> onDelivered;  // nothing is left without an answer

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
  std::unique_ptr<OutsideWork> awaited_;  // an opening, or the answer to a heartbeat
};
