#include "account/network_alert.h"

#include "shell/navigation/ui_manager.h"

void ShowNetworkAlert(const QString& button, Callback<bool> tapped) {
  UIManager::Instance()->alertViewController->CreateAlert(
      "NETWORK", "CONNECTION ERROR HAS OCCURRED. PLEASE CHECK YOUR NETWORK CONNECTIVITY AND TRY AGAIN",
      AlertType::Information, {button}, tapped);
}

void ExplainFailure() {
  if (!UIManager::Instance()->alertViewController->GetAlertQueueCount()) ShowNetworkAlert("OK");
}
