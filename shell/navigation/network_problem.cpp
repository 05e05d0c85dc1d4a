#include "shell/navigation/network_problem.h"

#include "api/app_config.h"
#include "engine/web.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"

QString TextOf(NetworkProblem problem) {
  return problem == NetworkProblem::Slow
             ? "OOPS! THIS IS TAKING LONGER THAN USUAL.\nPLEASE CHECK BACK IN A WHILE"
             : "CONNECTION ERROR HAS OCCURRED. PLEASE CHECK YOUR NETWORK CONNECTIVITY AND TRY AGAIN";
}

static void ShowReloadAlert(NetworkProblem problem, const Callback<>& reload, const Callback<bool>& closed) {
  const auto answered = [reload](bool retry) {
    retry ? reload() : SceneController::Get()->SwitchScene(SceneType::HomeScene);
  };
  UIManager::Instance()->alertViewController->CreateAlert({.title = "INFORMATION",
                                                           .description = TextOf(problem),
                                                           .buttonTitles = {"RETURN HOME", "RELOAD"},
                                                           .buttonTapped = {reload.Owner(), answered},
                                                           .alertType = AlertType::Confirmation,
                                                           .closed = closed});
}

void OfferReload(NetworkProblem problem, Callback<> reload) { ShowReloadAlert(problem, reload, {}); }

void ShowRetryAlert(const Callback<bool>& retry) {
  const bool isReachable = Web::IsReachable(AppConfig::Instance().remoteConfigURLFortimeStamp);
  ShowReloadAlert(isReachable ? NetworkProblem::Slow : NetworkProblem::Disconnected, {retry.Owner(), [] {}},
                  retry);
}

void ShowNetworkAlert(const QString& button, Callback<bool> closed) {
  Inform("NETWORK", TextOf(NetworkProblem::Disconnected), {.buttonTitles = {button}, .closed = closed});
}
