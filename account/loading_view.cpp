#include "account/loading_view.h"

#include "account/social_networking_manager.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/time_stamps.h"

void LoadingView::OnCreated() {
  BaseView::OnCreated();
  UIManager::Instance()->SetNavigationalTopCanvas(scene->topCanvas);

  SocialNetworkingManager::Instance();  // from now on it hears when somebody signs out

  loadingBar->UpdateProgressBar(GameLoadingBarType::SKOperationsInitialized);
  loadingBar->OnComplete.Listen({this, [this] { OnCompleteLoadingBar(); }});

  GameManager* game = GameManager::GetInstance();
  TimeStamps& downloads = *game->dataHandler->timestamps;
  downloads.OnSingleLaunchAPIFinished.Listen(
      {this, [this](int percent) { OnSingleLaunchAPIFinished(percent); }});
  downloads.OnLaunchDownloadsFinished.Listen({this, [this] { OnFinishedLaunchDownloading(); }});

  const auto finishIfDownloaded = [this, &downloads] {
    if (downloads.IsLaunchDownloadFinished) OnFinishedLaunchDownloading();
  };
  if (!game->IsTokenAvailable()) return finishIfDownloaded();
  game->dataHandler->GetUpdatedUserDetails(
      false,
      {this, [=, this](const UserDetailsResponseModel*) {
         game->InitializeIAP({this, [=, this](bool) {
                                loadingBar->UpdateProgressBar(GameLoadingBarType::SKOperationsFinished);
                                finishIfDownloaded();
                              }});
       }});
}

void LoadingView::OnSingleLaunchAPIFinished(int increment) { loadingBar->UpdateProgressBar(increment); }

void LoadingView::OnFinishedLaunchDownloading() {
  TimeStamps& downloads = *GameManager::GetInstance()->dataHandler->timestamps;
  downloads.OnSingleLaunchAPIFinished.Forget(this);
  downloads.OnLaunchDownloadsFinished.Forget(this);
  loadingBar->UpdateProgressBar(GameLoadingBarType::FirstLaunchAPICalls);
}

void LoadingView::OnCompleteLoadingBar() {
  loadingBar->OnComplete.Forget(this);
  GameManager::GetInstance()->StartGame();
}
