#pragma once
#include <functional>
#include <memory>

#include "gameserver/calls.h"
#include "gameserver/game_server.h"

// Somebody at the other end of a line, for as long as it stands.
class LineCaller {
 public:
  virtual ~LineCaller() = default;
  int user = 0;
  virtual void Say(const Json& what) = 0;
  // Does something as a call of his, whole or not at all.
  virtual void Act(const std::function<void(ServerCall&)>& what) = 0;
};

// What is spoken on the lines of one path.
class LineService {
 public:
  virtual ~LineService() = default;
  struct Limits {
    int turn = 100;  // milliseconds for one text; what he says beyond that waits
    // Bytes of one text, and texts that wait. Who says more is hung up on.
    int text = 1 << 18;
    size_t waiting = 1 << 20;
  };
  virtual Limits GetLimits() const { return {}; }
  // What his first text says beside his token is heard like all others. Refuse() answers, and the line
  // stands.
  virtual void Hear(LineCaller& caller, const Json& text) = 0;
  virtual void Beat(LineCaller&) {}  // his heartbeat goes back once all is said that there is to say
  virtual void Lose(LineCaller&) {}
};

// The standing lines, on which the server speaks without being asked. Both sides send JSON objects, and an
// empty text as a heartbeat:
//
//   {"token": "…"}      the app begins; the user is whose token it is, for as long as his session lasts
//   {"hello": "12"}     the server knows him now
//   {"refused": "…"}    answers what can't be done
//
// All else is up to the service, also how much it listens to. Services run in a thread of their own.
class Lines {
 public:
  // Does something as a call of this user (0: nobody's), whole or not at all.
  using League = std::function<void(int user, const std::function<void(ServerCall&)>&)>;
  explicit Lines(League league);
  ~Lines();

  // Before the first line is taken.
  void Add(const QString& path, std::unique_ptr<LineService> service);
  QStringList Paths() const;

  // A connection that asked for one of the paths; it is theirs from now on.
  void Take(qintptr socket);

  // For tests: to one user, or to everybody (0).
  void Break(Fault fault, int user);  // Cut, Refuse (he can't come back either), or Hang: he isn't heard
  void Mend();                        // until now, but all that was said then is heard
  int Silenced() const;               // heartbeats and texts that wait for an answer

 private:
  class Room;
  std::unique_ptr<Room> room_;
};
