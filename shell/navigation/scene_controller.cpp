#include "shell/navigation/scene_controller.h"

#include "engine/scenes.h"
#include "shell/navigation/slide.h"
#include "shell/navigation/ui_manager.h"

static SceneController* theController = nullptr;

SceneController::SceneController(QObject* parent) : QObject(parent) { theController = this; }
SceneController::~SceneController() {
  if (theController == this) theController = nullptr;
}
SceneController* SceneController::Get() { return theController; }

void SceneController::SwitchScene(SceneType sceneId, const QVariantMap& data) {
  isSceneLoading_ = true;
  lastPicture = GrabCanvas();
  UIManager::Instance()->UINatigationController->DropSubviews();
  previousScene_ = currentScene_;
  currentScene_ = sceneId;
  Data = std::make_shared<SceneData>(SceneData{sceneId, previousScene_, data});
  Scenes::Get()->Load(int(SceneType::Transition));
}

void SceneController::DispatchSceneLoadingFinished(SceneType sceneId) {
  isSceneLoading_ = false;
  OnSceneLoadingFinished(sceneId);
  UIManager::Instance()->alertViewController->ShowNextAlert();
}
