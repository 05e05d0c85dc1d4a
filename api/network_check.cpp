#include "api/network_check.h"

#include "api/app_config.h"
#include "engine/web.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void NetworkCheck::CheckConnectivity(Callback<bool> callback, bool showLoading) {
  if (!Web::IsReachable()) return callback(false);
  GameManager* game = GameManager::GetInstance();
  const NavigationController* navigation = UIManager::Instance()->UINatigationController;
  QQuickItem* parent =
      navigation->alertCanvasTrans ? navigation->alertCanvasTrans : navigation->topCanvasTrans;
  const bool spins = showLoading && parent && !game->IsLoaderIsRunning();
  if (spins) game->StartLoadingSpinner(parent);
  Web::Send({.url = AppConfig::Instance().remoteConfigURLFortimeStamp, .patience = 10},
            [callback, spins](const WebReply& reply) {
              if (GameManager* game = GameManager::GetInstance(); spins && game) game->StopLoadingSpinner();
              callback(reply.arrived);
            });
}
