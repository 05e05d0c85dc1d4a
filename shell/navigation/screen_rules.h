#pragma once
#include <QObject>
#include <functional>

// The parts of the top and bottom bars that the user can tap. `Back` also stands for the back key.
enum class BarPart { Back, Notifications, Coins, Level, Tab };

// A question that the user must answer before leaving a screen, for example in the middle of a game.
struct LeaveQuestion {
  QString title, text;  // if `text` is empty, no question is asked
  QString stay = QStringLiteral("NO"), leave = QStringLiteral("YES");
  std::function<void()> onLeave;  // called before leaving the screen, if the user confirms
  // If this object is destroyed before the user answers, the alert with the question closes. The default is
  // the main screen.
  const QObject* asker = nullptr;
};

// How a screen restricts the bars and the back key. These functions are called for the topmost sub-screen and
// for the main screen. By default, nothing is restricted.
class ScreenRules {
 public:
  virtual ~ScreenRules() = default;

  // Whether the given part of the top or bottom bar is enabled. Return false while the user must stay on this
  // screen, for example while the prize wheel is spinning.
  virtual bool CanUse(BarPart /*part*/) { return true; }
  virtual LeaveQuestion AskBeforeLeaving(BarPart /*part*/) { return {}; }
  // Goes back one step within the screen. Returns false if there is nothing to go back to.
  virtual bool StepBack() { return false; }
  // Called when the user taps the selected tab in the bottom bar again.
  virtual void ReturnToStart() {}
  // Called with true when something covers the screen, and with false when nothing covers it anymore. For
  // example, the card hunt pauses while it is covered.
  virtual void SetCovered(bool /*covered*/) {}
  // Called on the main screen when the user goes back, if the topmost sub-screen has already destroyed
  // itself. Return true to skip the default back action.
  virtual bool OnSubviewDestroyed() { return false; }
};
