#pragma once
#include <QString>
#include <functional>
#include <memory>

struct ServerCall;

// The standing lines on which users write to channels and to each other. Both sides send JSON objects, and an
// empty text as a heartbeat:
//
//   {"token": "…", "subscribe": ["tolmGroup"]}     the app begins; the user is whose token it is
//   {"subscribe": […]}, {"unsubscribe": […]}
//   {"publish": "tolmGroup", "text": "…"}          to all who subscribe the channel, and back to the sender
//   {"to": "17", "text": "…"}                      to one user, and back to the sender
//   {"hello": "12"}                                the server knows him now
//   {"sender": "12", "text": "…", "channel": "tolmGroup"}, or "to": "17" in place of the channel
//   {"taken": true}, {"refused": "…"}              answers each text, in their order
//
// A text is kept before it is passed on, so that no history lacks it, and passed on as it came. Who lost the
// line before his text was answered says it again: it is kept once.
class ChatLine {
 public:
  static constexpr char kPath[] = "/chat-line";

  // Does something as a call of this user (0: nobody's), whole or not at all.
  using League = std::function<void(int user, const std::function<void(ServerCall&)>&)>;
  explicit ChatLine(League league);
  ~ChatLine();

  // A connection that asked for the path; it is theirs from now on.
  void Take(qintptr socket);

  // For tests.
  void HangUp(bool forGood);  // on everybody; otherwise they may come back
  void FallSilent();          // nobody is heard
  void Mend();                // until now, but all that was said then is heard
  int Silenced() const;       // heartbeats and texts that wait for an answer

 private:
  class Room;
  std::unique_ptr<Room> room_;
};
