#include "shell/permissions.h"

#include "engine/frames.h"
#include "engine/stage.h"
#include "shell/navigation/ui_manager.h"

void Permissions::Request(Option option, Callback<bool> answer) {
  Frames::Next(answer.Owner(), [=] { answer(IsGranted(option)); });
}

void Permissions::AskAtLaunch(Callback<> granted) {
  if (IsGranted(Option::WriteExternalStorage)) return granted();
  Request(Option::WriteExternalStorage,
          {granted.Owner(), [granted](bool isGranted) { isGranted ? granted() : Explain(granted); }});
}

void Permissions::ShowMissingAlert(Option option, Callback<bool> read) {
  const bool isCamera = option == Option::Camera;
  Inform("PERMISSION REQUIRED",
         QString("Please enable %1 under settings").arg(isCamera ? "camera permissions" : "location sharing"),
         {.path = "Prefabs/Alerts/StoreAlertView", .sign = isCamera ? "camera" : "pin", .closed = read});
}

// Explains why the app needs to store files, then asks again. If the system no longer lets the app ask,
// offers to open the system's settings, and checks the permission when the user returns.
void Permissions::Explain(const Callback<>& granted) {
  const auto retry = [granted] { AskAtLaunch(granted); };
  UIManager::Instance()->alertViewController->CreateAlert(
      "PERMISSION", "ZKL saves card images on your device. Please allow storage access.",
      canAskAgain ? AlertType::Information : AlertType::Confirmation,
      canAskAgain ? QStringList{"CONTINUE"} : QStringList{"TRY AGAIN", "SETTINGS"},
      {granted.Owner(), [=](bool isRightButton) {
         if (canAskAgain || !isRightButton) return retry();
         Stage::Get()->onResume.Listen({granted.Owner(), retry});
         onOpenSettings();
       }});
}
