#pragma once
#include <QSet>
#include <QString>

#include "engine/callback.h"

// Simulates the permissions that a phone grants to apps. All are granted, except those that a test adds to
// `refused`.
class Permissions {
 public:
  enum class Option { WriteExternalStorage, PostNotifications, Camera, AccessFineLocation };

  static bool IsGranted(Option option) { return !refused.contains(option); }
  // Simulates a permission request. In the next frame, calls `answer` with true if permission is granted.
  static void Request(Option option, Callback<bool> answer);
  // Asks for permission to store files, which the app can't run without. Calls `granted` only once the user
  // has granted it, if necessary in the system's settings.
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
