#pragma once
#include <QObject>

#include "engine/callback.h"
#include "engine/frames.h"

// The user's VIP time. While it lasts, every screen shows its VIP look.
class VIPManager : public QObject {
 public:
  explicit VIPManager(QObject* parent) : QObject(parent) {}

  bool isUserVIPEnabled = false;
  int days = 0, hours = 0, minutes = 0, seconds = 0;

  // Asks the server, and counts down from there. Whatever brings VIP time ends with it.
  void CheckUserVIP();
  void StartVIPTime(int h, int m, int s, int d, bool isPlayAnimation);
  void StopVIP();
  // Nobody is signed in any more: no countdown, no change of looks.
  void Forget();
  // Only the feast for so many seconds, which are his already; none for none.
  void Celebrate(int granted);

  Event<int, int, int, int>
      OnVIPUpdate;              // every second: hours, minutes, seconds, days; none left: it is over
  Event<> buttonVIPUpdate;      // it is over
  Event<bool> OnStatusChanged;  // for the bars; the current screen is told by itself

 private:
  void CountDown();
  void UpdateVIPUI(bool isPlayAnimation);
  Frames::Id countdown_ = 0;
};
