#pragma once
#include <QAnimationDriver>
#include <QQuickItem>
#include <QStringList>
#include <functional>

// Plays the app as a person does: looks, taps, types, drags, waits. As a rule time stands still but while it
// waits, so an hour passes in a moment and every run is the same. By the running clock it plays as slowly as
// everybody.
class Hand {
 public:
  enum class Time { Stepped, Running };
  explicit Hand(Time time = Time::Stepped);
  ~Hand();

  void Pass(double seconds);
  // Until it holds; false when it doesn't within the time.
  bool PassUntil(const std::function<bool()>& condition, double seconds = 20);

  // All visible texts from top to bottom, without tags.
  QStringList Texts() const;
  // Also finds a text that spans neighboring labels of a line, such as "3 Jamal Reed 120" in a ranking.
  bool Sees(const QString& text) const { return Find(text) || SeesLine(text); }

  // On what bears the text, or has that object name; false when there is no such thing, or something lies
  // over it. With a second text only in the row, or the part of the screen, that shows that one too.
  bool CanTap(const QString& text, const QString& row = {}) const;
  bool Tap(const QString& text, const QString& row = {});
  bool DoubleTap(const QString& text);  // at one place, whatever lies there the second time
  void TapAt(QPointF onCanvas);
  void Drag(QPointF from, QPointF to, double seconds = 0.2);
  // From there, by so many units of the canvas.
  bool Swipe(const QString& text, QPointF way);
  // Scrolls down what lies on top until the text can be tapped; false when it isn't there to the end.
  bool ScrollTo(const QString& text);
  // Into the field that shows this text or placeholder, or has that object name; what stood there goes.
  bool Type(const QString& field, const QString& text);
  // A key held down repeats itself, as it does on every keyboard.
  void Press(Qt::Key key, double seconds = 0.05);
  void Back() { Press(Qt::Key_Escape); }

  // Waits for requests and worker threads to end, but for so many that never will.
  std::function<int()> hanging = [] { return 0; };

  bool TakePicture(const QString& file);

 private:
  class Stepper;
  QQuickItem* Find(const QString& text, const QString& row = {}) const;
  bool SeesLine(const QString& text) const;
  void CatchUp();
  std::unique_ptr<Stepper> stepper_;  // none by the running clock
};
