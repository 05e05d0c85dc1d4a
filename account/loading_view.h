#pragma once
#include "account/loading_bar.h"
#include "shell/navigation/base_view.h"
#include "shell/navigation/scene_handler.h"

// The loading screen. Shows the progress of the launch downloads, then starts the game.
class LoadingView : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(LoadingBar, loadingBar)
  PART(SceneHandler, scene)

 protected:
  void OnCreated() override;

 private:
  void OnSingleLaunchAPIFinished(int increment);
  void FinishIfReady();
  void OnCompleteLoadingBar();

  bool isUserLookupDone_ = false;  // true once the user's record is loaded, or if nobody is signed in
};
