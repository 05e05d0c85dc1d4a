#include "shell/navigation/no_answer.h"

#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

QString TextOf(NoAnswer why) {
  return why == NoAnswer::Slow
             ? "OOPS! THIS IS TAKING LONGER THAN USUAL.\nPLEASE CHECK BACK IN A WHILE"
             : "CONNECTION ERROR HAS OCCURRED. PLEASE CHECK YOUR NETWORK CONNECTIVITY AND TRY AGAIN";
}

void OfferReload(NoAnswer why, Callback<> reload) {
  UIManager::Instance()->alertViewController->CreateAlert(
      "INFORMATION", TextOf(why), AlertType::Confirmation, {"RETURN HOME", "RELOAD"},
      {reload.Owner(), [reload](bool again) {
         if (again) return reload();
         SceneController::Get()->SwitchScene(SceneType::HomeScene);
       }});
}

void ShowNetworkAlert(const QString& button, Callback<bool> tapped) {
  UIManager::Instance()->alertViewController->CreateAlert("NETWORK", TextOf(NoAnswer::Disconnected),
                                                          AlertType::Information, {button}, tapped);
}

void ExplainFailure() {
  if (!UIManager::Instance()->alertViewController->GetAlertQueueCount()) ShowNetworkAlert("OK");
}
