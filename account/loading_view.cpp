#include "account/loading_view.h"

#include "account/social_networking_manager.h"
#include "api/me.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase.h"
#include "shell/time_stamps.h"

void LoadingView::OnCreated() {
  UIManager::Instance()->SetNavigationalTopCanvas(scene->topCanvas);

  // Create the sign-in managers at launch, because the one for Apple then checks whether the last user has
  // revoked the game's access to their Apple account.
  SocialNetworkingManager::Instance();

  loadingBar->UpdateProgressBar(GameLoadingBarType::SKOperationsInitialized);
  loadingBar->OnComplete.Listen({this, [this] { OnCompleteLoadingBar(); }});

  GameManager* game = GameManager::GetInstance();
  TimeStamps& downloads = *game->dataHandler->timestamps;
  downloads.OnSingleLaunchAPIFinished.Listen(
      {this, [this](int percent) { OnSingleLaunchAPIFinished(percent); }});
  downloads.OnLaunchDownloadsFinished.Listen({this, [this] { FinishIfReady(); }});
  game->LoadCurrentUser({this, [=, this] {
                           isUserLookupDone_ = true;
                           Purchase::Instance()->InitializeIAP({});
                           if (MyRecord())
                             loadingBar->UpdateProgressBar(GameLoadingBarType::SKOperationsFinished);
                           FinishIfReady();
                         }});
}

void LoadingView::OnSingleLaunchAPIFinished(int increment) { loadingBar->UpdateProgressBar(increment); }

void LoadingView::FinishIfReady() {
  TimeStamps& downloads = *GameManager::GetInstance()->dataHandler->timestamps;
  if (!isUserLookupDone_ || !downloads.IsLaunchDownloadFinished) return;
  downloads.OnSingleLaunchAPIFinished.RemoveListener(this);
  downloads.OnLaunchDownloadsFinished.RemoveListener(this);
  loadingBar->UpdateProgressBar(GameLoadingBarType::FirstLaunchAPICalls);
}

void LoadingView::OnCompleteLoadingBar() {
  loadingBar->OnComplete.RemoveListener(this);
  GameManager::GetInstance()->StartGame();
}
