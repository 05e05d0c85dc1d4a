#include "shell/navigation/level_loader.h"

#include "engine/scenes.h"
#include "shell/navigation/ui_manager.h"

// A screen that never says that it is ready must not leave the user behind the curtain.
static constexpr double kLongestWait = 20;

void LevelLoader::OnCreated() {
  lastPicture_ = std::exchange(SceneController::Get()->lastPicture, {});
  emit begun();
}

void LevelLoader::OnFirstActive() {
  SceneController* controller = SceneController::Get();
  sceneId_ = controller->Data->sceneId;
  load_ = Scenes::Get()->LoadBeside(int(sceneId_));
  quarvAnimator->OnTransitionLoopStarted.Listen({this, [this] { load_->AllowActivation(); }});
  // On a busy machine, the first frame can take longer than the closing of the curtain.
  if (quarvAnimator->IsLoopStarted()) load_->AllowActivation();
  quarvAnimator->OnTransitionCompleted.Listen({this, [this] { End(); }});
  controller->OnSceneLoadingFinished.Listen({this, [this](SceneType) {
                                               isNextSceneLoaded_ = true;
                                               quarvAnimator->TriggerEnd();
                                             }});
  // What keeps the new screen from showing anything may be a question to the user.
  UIManager::Instance()->alertViewController->OnAlertShown.Listen({this, [this] { StopWaiting(); }});
  Frames::After(this, kLongestWait, [this] { StopWaiting(); });
}

void LevelLoader::StopWaiting() {
  const bool isActivated = !load_ || load_->IsDone();
  if (isActivated && !isNextSceneLoaded_) SceneController::Get()->DispatchSceneLoadingFinished(sceneId_);
}

void LevelLoader::End() {
  Frames::Next(this, [] { Scenes::Get()->Unload(int(SceneType::Transition)); });
}
