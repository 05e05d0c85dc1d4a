#pragma once
#include <QObject>
#include <QUrl>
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
// The empty text is its heartbeat. The other side gives it back once it has sent all that it had to say, so a
// dead line is noticed, and whoever steps time misses nothing.
class Line : public QObject {
 public:
  static constexpr double kBeat = 4, kPatience = 12, kLongestPause = 30;  // seconds

  explicit Line(QObject* parent = nullptr);
  ~Line() override;

  void Open(const QUrl& address);
  void Close();  // for good
  bool IsOpen() const { return isOpen_; }
  bool Send(const QString& text);  // false: there is no line

  Event<> onOpen;
  Event<> onLost;  // or could not be made; it is tried again
  Event<const QString&> onText;

 private:
  void Connect();
  void OnLost();
  void Beat();

  QUrl address_;
  std::unique_ptr<QWebSocket> socket_;
  bool isOpen_ = false;
  double pause_ = 1;
  Frames::Id next_ = 0, patience_ = 0;
  std::unique_ptr<OutsideWork> awaited_;  // an opening, or the answer to a heartbeat
};
