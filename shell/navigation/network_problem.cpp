#include "shell/navigation/network_problem.h"

#include "api/app_config.h"
#include "engine/web.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

QString TextOf(NetworkProblem why) {
  return why == NetworkProblem::Slow
             ? "OOPS! THIS IS TAKING LONGER THAN USUAL.\nPLEASE CHECK BACK IN A WHILE"
             : "CONNECTION ERROR HAS OCCURRED. PLEASE CHECK YOUR NETWORK CONNECTIVITY AND TRY AGAIN";
}

static void Offer(NetworkProblem why, const Callback<>& reload, const Callback<bool>& gone) {
  const auto answered = [reload](bool again) {
    again ? reload() : SceneController::Get()->SwitchScene(SceneType::HomeScene);
  };
  UIManager::Instance()->alertViewController->CreateAlert({.title = "INFORMATION",
                                                           .description = TextOf(why),
                                                           .buttonTitles = {"RETURN HOME", "RELOAD"},
                                                           .buttonTapped = {reload.Owner(), answered},
                                                           .alertType = AlertType::Confirmation,
                                                           .closed = gone});
}

void OfferReload(NetworkProblem why, Callback<> reload) { Offer(why, reload, {}); }

void ShowRetryAlert(const Callback<bool>& again) {
  const bool isReachable = Web::IsReachable(AppConfig::Instance().remoteConfigURLFortimeStamp);
  Offer(isReachable ? NetworkProblem::Slow : NetworkProblem::Disconnected, {again.Owner(), [] {}}, again);
}

void ShowNetworkAlert(const QString& button, Callback<bool> gone) {
  UIManager::Instance()->alertViewController->CreateAlert(
      {.title = "NETWORK",
       .description = TextOf(NetworkProblem::Disconnected),
       .buttonTitles = {button},
       .alertType = AlertType::Information,
       .closed = gone});
}
