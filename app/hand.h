#pragma once
#include <QAnimationDriver>
#include <QQuickItem>
#include <QStringList>
#include <functional>

// Plays the app as a person does: looks, taps, types, drags, waits. Time stands still but while it waits, so
// an hour passes in a moment and every run is the same.
class Hand {
 public:
  Hand();
  ~Hand();

  void Pass(double seconds);
  // Until it holds; false when it doesn't within the time.
  bool PassUntil(const std::function<bool()>& condition, double seconds = 20);

  // What a reader sees, from top to bottom, without tags.
  QStringList Texts() const;
  bool Sees(const QString& text) const { return Find(text); }

  // On what bears the text, or has that object name; false when there is no such thing, or something lies
  // over it.
  bool CanTap(const QString& text) const;
  bool Tap(const QString& text);
  void TapAt(QPointF onCanvas);
  void Drag(QPointF from, QPointF to, double seconds = 0.2);
  // Into the field that shows this text or placeholder, or has that object name; what stood there goes.
  bool Type(const QString& field, const QString& text);
  void Back();

  // Waits for requests and worker threads to end, but for so many that never will.
  std::function<int()> hanging = [] { return 0; };

  bool TakePicture(const QString& file);

 private:
  class Stepper;
  QQuickItem* Find(const QString& text) const;
  void CatchUp();
  std::unique_ptr<Stepper> stepper_;
};
