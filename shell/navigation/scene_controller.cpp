#include "shell/navigation/scene_controller.h"

#include "engine/scenes.h"
#include "engine/stage.h"
#include "shell/navigation/ui_manager.h"

static SceneController* theController = nullptr;

SceneController::SceneController(QObject* parent) : QObject(parent) { theController = this; }
SceneController::~SceneController() {
  if (theController == this) theController = nullptr;
}
SceneController* SceneController::Get() { return theController; }

// Takes a screenshot without the margins around the canvas.
static Sprite GrabCanvas() {
  const QImage picture = Stage::Get()->Window()->grabWindow();
  const QQuickItem* canvas = Stage::Get()->Canvas();
  const QRectF area = canvas->mapRectToScene(canvas->boundingRect());
  const double ratio = picture.devicePixelRatio();
  return Sprite(picture.copy(QRectF(area.topLeft() * ratio, area.size() * ratio).toRect()));
}

void SceneController::SwitchScene(SceneType sceneId, const QVariantMap& data) {
  isSceneLoading_ = true;
  lastPicture = Stage::Get()->Window()->isVisible() ? GrabCanvas() : Sprite();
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
