#pragma once
#include <QObject>

#include "engine/callback.h"
#include "shell/countdown.h"

// Tracks the user's VIP time. While it lasts, all screens use a golden theme.
class VIPManager : public QObject {
 public:
  explicit VIPManager(QObject* parent) : QObject(parent) {}

  bool isUserVIPEnabled = false;
  qint64 endsAt = 0;  // Unix time in seconds, on the server's clock

  // Reloads the user's VIP time from the server. Call it after anything that may have extended the VIP time.
  // Set `isQuiet` to suppress error alerts. The callback receives true if the VIP time was loaded.
  void CheckUserVIP(bool isQuiet = false, Callback<bool> callback = {});
  void StartVIPTime(qint64 until);
  // Ends the VIP state without notifying any screen, for example when the user signs out.
  void Forget();
  // Shows the VIP celebration, unless `granted` (the new VIP time in seconds) is 0. Doesn't add the VIP time
  // itself.
  void Celebrate(int granted);

  // Called whenever the VIP time has been updated or has run out. The argument is true if the user is a VIP
  // now. The current screen's OnVIPStatusChanged() is also called.
  Event<bool> OnStatusChanged;

 private:
  void StopVIP();
  void UpdateVIPUI();
  Countdown countdown_;
};
