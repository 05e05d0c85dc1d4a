#include "shell/navigation/level_loader.h"

#include "engine/scenes.h"
#include "engine/stage.h"
#include "shell/navigation/ui_manager.h"

// Seconds after which the transition ends even if the new screen hasn't reported that it is ready.
static constexpr double kMaxWaitSeconds = 20;

void LevelLoader::OnCreated() {
  lastPicture_ = std::exchange(SceneController::Get()->lastPicture, {});
  emit changed();
}

void LevelLoader::OnFirstActive() {
  SceneController* controller = SceneController::Get();
  sceneId_ = controller->Data->sceneId;
  load_ = Scenes::Get()->LoadAdditional(int(sceneId_));
  quarvAnimator->OnTransitionLoopStarted.Listen({this, [this] { CreateNextScene(); }});
  // On a slow machine, OnTransitionLoopStarted may have been sent before this listener was added.
  if (quarvAnimator->IsLoopStarted()) CreateNextScene();
  quarvAnimator->OnTransitionCompleted.Listen({this, [this] { End(); }});
  controller->OnSceneLoadingFinished.Listen({this, [this] {
                                               isNextSceneLoaded_ = true;
                                               quarvAnimator->TriggerEnd();
                                             }});
  // End the transition when an alert appears, because the new screen may need the user's answer before it can
  // load.
  UIManager::Instance()->alertViewController->OnAlertShown.Listen({this, [this] { StopWaiting(); }});
  Frames::After(this, kMaxWaitSeconds, [this] { StopWaiting(); });
}

void LevelLoader::CreateNextScene() {
  // Collect the previous scene's JavaScript garbage now. Otherwise, the garbage collector could run while the
  // next scene is being created, and make that frame even longer.
  Stage::Get()->Qml()->collectGarbage();
  Frames::Next(this, [this] { load_->AllowActivation(); });
}

void LevelLoader::StopWaiting() {
  const bool isActivated = !load_ || load_->IsDone();
  if (isActivated && !isNextSceneLoaded_) SceneController::Get()->DispatchSceneLoadingFinished(sceneId_);
}

void LevelLoader::End() {
  Frames::Next(this, [] { Scenes::Get()->Unload(int(SceneType::Transition)); });
}
