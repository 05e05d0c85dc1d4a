#pragma once
#include <QObject>

#include "engine/callback.h"
#include "shell/countdown.h"

// The user's VIP time. While it lasts, every screen wears the VIP look.
class VIPManager : public QObject {
 public:
  explicit VIPManager(QObject* parent) : QObject(parent) {}

  bool isUserVIPEnabled = false;
  qint64 endsAt = 0;  // by the server's clock

  // Asks the server, and counts down from there. Whatever brings VIP time ends with it.
  void CheckUserVIP();
  void StartVIPTime(qint64 until);
  // Nobody is signed in any more, so no screen is told.
  void Forget();
  // Only the feast for so many seconds, which are his already; none for none.
  void Celebrate(int granted);

  Event<bool> OnStatusChanged;  // for the bars; the current screen is told by itself

 private:
  void StopVIP();
  void UpdateVIPUI();
  Countdown countdown_;
};
