#pragma once
#include <QObject>
#include <functional>

// What the user taps in the bars, or reaches with the back key.
enum class BarPart { Back, Notifications, Coins, Level, Tab };

// Asked before the user leaves what he is in the middle of.
struct LeaveQuestion {
  QString title, text;  // no text: he may go
  QString stay = QStringLiteral("NO"), leave = QStringLiteral("YES");
  std::function<void()> onLeave;   // before he goes
  const QObject* asker = nullptr;  // the question goes with it; none: with the screen
};

// What the bars and the back key want to know from the uppermost sub-screen and from the main screen. By
// default they let the user do as he likes.
class ScreenRules {
 public:
  virtual ~ScreenRules() = default;

  // Whether this part reacts at all; a wheel that spins or a lesson says no.
  virtual bool CanUse(BarPart /*part*/) { return true; }
  virtual LeaveQuestion AskBeforeLeaving(BarPart /*part*/) { return {}; }
  // The screen has a way back within itself, and took it.
  virtual bool StepBack() { return false; }
  // The user tapped the tab of the screen that he is on.
  virtual void ReturnToStart() {}
  // Something lies over the screen, or the last of it has gone: a game pauses, a map takes no touch.
  virtual void SetCovered(bool /*covered*/) {}
  // A sub-screen removed itself, and the user goes back. True: the screen has seen to it.
  virtual bool OnLostSubview() { return false; }
};
