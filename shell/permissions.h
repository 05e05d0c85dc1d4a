#pragma once
#include <QSet>
#include <QString>

#include "engine/callback.h"

// What the system lets the app do. A computer grants everything; a test can refuse.
class Permissions {
 public:
  enum class Option { WriteExternalStorage, PostNotifications, Camera, AccessFineLocation };

  static bool IsGranted(Option option) { return !refused.contains(option); }
  // Asks the user when need be.
  static void Request(Option option, Callback<bool> answer);
  // What the app can't start without. Calls back once all is granted, which may take the user to the
  // settings.
  static void AskAtLaunch(Callback<> granted);

  // That the hunt can't go on without it; only the settings help.
  static void TellMissing(Option option, Callback<bool> read = {});

  inline static QSet<Option> refused;
  inline static bool canAskAgain = true;  // else only the system's settings help
  inline static Event<> onOpenSettings;

 private:
  static void Explain(const Callback<>& granted);
};
