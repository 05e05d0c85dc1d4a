#include "shell/navigation/scene_handler.h"

#include <QPointer>

#include "shell/navigation/main_screens.h"
#include "shell/navigation/ui_manager.h"

static QPointer<SceneHandler> current;

SceneHandler* SceneHandler::Get() { return current; }

void SceneHandler::OnCreated() {
  current = this;
  data_ = SceneController::Get()->Data;
}

void SceneHandler::OnFirstActive() {
  SwitchScene();
  // keep the transition on the screen until OnFirstActive() has run for all items in the scene
  Frames::Next(this, [delay = DelayReveal()] {});
}

void SceneHandler::SwitchScene() {
  for (const MainScreen& screen : kMainScreens) {
    if (screen.scene != data_->sceneId) continue;
    const QString path = QStringLiteral("Prefabs/Views/") + QLatin1String(screen.view);
    UIManager::Instance()->CreateScreen(path, screen.id, mainCanvas, topPanel);
  }
}

Hold SceneHandler::DelayReveal() {
  return TakeHold(revealDelay_, {this, [this](bool isDelayed) {
                                   if (!isDelayed) OnSceneLoaded();
                                 }});
}

// Reports that the scene is loaded, but only once, and not if the user has already switched to another scene.
void SceneHandler::OnSceneLoaded() {
  SceneController* controller = SceneController::Get();
  if (!std::exchange(isLoaded_, true) && controller->Data == data_)
    controller->DispatchSceneLoadingFinished(data_->sceneId);
}
