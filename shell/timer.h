#pragma once
#include <QObject>
#include <QPointer>

#include "engine/callback.h"
#include "engine/frames.h"

// A countdown in whole seconds. It tells its listeners once that it is over and is gone then.
//
//   timer = Timer::Createtimer(duration, {this, [this] { OnExpired(); }}, "Free spin");
//   timer->onTick.Listen({this, [this] { label->text = timer->GetFormatedText(); }});
//
// Keep it in a QPointer. It outlives scenes, but not the last of its listeners.
class Timer : public QObject {
  Q_OBJECT
 public:
  static Timer* Createtimer(double duration, Callback<> listener, const QString& name);
  static Timer* Createtimer(double duration, const QList<Callback<>>& listeners, bool runOnBackground);

  void Pausetime();
  void Resumetime();
  void ChangeTime(double seconds);
  void DecreaseTime(double hours) { ChangeTime(currenttime - hours * 3600); }
  // The seconds counted down so far.
  int GetRemainingTime() const { return int(totaltime - currenttime); }
  QString GetFormatedText() const { return Format(currenttime); }
  QString GetFormatedTextTwo() const { return FormatTwo(currenttime); }
  void DestroyTime();

  // "01:02:03", and "02:03" while less than an hour is left. Days count as hours.
  static QString Format(double seconds);
  static QString FormatTwo(double seconds);

  double currenttime = 0, totaltime = 0;
  Event<> onTick;

 private:
  Timer(double duration, const QList<Callback<>>& listeners, bool runOnBackground);
  void Plan(double firstSecond = 1);
  void Tick();
  void Fire();

  QList<Callback<>> listeners_;
  Frames::Id next_ = 0;
  qint64 nextAt_ = 0;
  double restOfSecond_ = 1;  // of the one in which it was paused
  bool isPaused_ = false, isAway_ = false;
};
