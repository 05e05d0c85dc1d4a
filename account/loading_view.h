#pragma once
#include "account/loading_bar.h"
#include "shell/navigation/base_view.h"
#include "shell/navigation/scene_handler.h"

// The first screen after the film: fills its bar while the launch downloads run, then lets the game start.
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

  bool isUserFound_ = false;  // or there is nobody to be found
};
