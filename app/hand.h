#pragma once
#include <QAnimationDriver>
#include <QQuickItem>
#include <QStringList>
#include <functional>

// Simulates a user who looks at the screen, taps, types, drags and waits. By default, it steps the app's
// clock, so that an hour passes in a moment and every run gives the same result. With Time::Running,
// everything happens in real time.
class Hand {
 public:
  enum class Time { Stepped, Running };
  explicit Hand(Time time = Time::Stepped);
  ~Hand();

  void Wait(double seconds);
  // Waits until the condition is true. Returns false if that takes longer than `seconds`.
  bool WaitUntil(const std::function<bool()>& condition, double seconds = 20);

  // Returns the text of all visible items in drawing order, without markup tags.
  QStringList Texts() const;
  // Returns whether the text is visible, even if it spans several labels on one line, such as "3 Jamal Reed
  // 120" in a ranking.
  bool Sees(const QString& text) const { return Find(text) || SeesLine(text); }

  // CanTap() and Tap() find an item by its text or object name, and return false if it doesn't exist or is
  // covered by another item. If several rows of a list contain a match, set `row` to other text from the row
  // you want, such as a name.
  bool CanTap(const QString& text, const QString& row = {}) const;
  bool Tap(const QString& text, const QString& row = {});
  // Taps twice at the item's original position, even if the first tap moves or replaces the item.
  bool DoubleTap(const QString& text);
  void TapAt(QPointF onCanvas);
  void Drag(QPointF from, QPointF to, double seconds = 0.2);
  // Drags from the center of the item with this text by `distance`, in canvas units.
  bool Swipe(const QString& text, QPointF distance);
  // Scrolls down the topmost list until the text can be tapped. Returns false if the list ends first.
  bool ScrollTo(const QString& text);
  // Finds an input field by its current text, placeholder or object name, and replaces its text.
  bool Type(const QString& field, const QString& text);
  // Holds a key down for `seconds`. As on a real keyboard, it repeats until it is released.
  void Press(Qt::Key key, double seconds = 0.05);
  void Back() { Press(Qt::Key_Escape); }

  // Returns the number of pending requests that will never be answered. Hand waits for all others before it
  // steps the clock. Tests in which requests hang must replace this function.
  std::function<int()> countStuckRequests = [] { return 0; };

  bool TakePicture(const QString& file);

 private:
  class Stepper;
  QQuickItem* Find(const QString& text, const QString& row = {}) const;
  bool SeesLine(const QString& text) const;
  void CatchUp();
  std::unique_ptr<Stepper> stepper_;  // nullptr if the app runs in real time (Time::Running)
};
