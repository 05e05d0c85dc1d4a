#pragma once
#include <QSet>
#include <QString>

#include "engine/callback.h"

// Permissions that a phone's system grants to apps. A computer grants all of them, but tests can refuse some.
class Permissions {
 public:
  enum class Option { WriteExternalStorage, PostNotifications, Camera, AccessFineLocation };

  static bool IsGranted(Option option) { return !refused.contains(option); }
  // Requests a permission. In the next frame, passes true if it is granted.
  static void Request(Option option, Callback<bool> answer);
  // Asks for the permission to store files, which the app can't do without. Calls back only once it is
  // granted, even if the user must open the system's settings for that.
  static void AskAtLaunch(Callback<> granted);

  // Tells the user that the card hunt needs this permission, and that they can grant it in the settings.
  static void ShowMissingAlert(Option option, Callback<bool> read = {});

  inline static QSet<Option> refused;
  // if false, the user can grant permissions only in the system's settings
  inline static bool canAskAgain = true;
  inline static Event<> onOpenSettings;

 private:
  static void Explain(const Callback<>& granted);
};
