#pragma once
#include <QObject>
#include <QVariantMap>
#include <memory>

#include "engine/callback.h"
#include "engine/sprite.h"
#include "shell/navigation/scene_type.h"

// Moves the user from one family of screens to another, under cover of the transition scene.
class SceneController : public QObject {
 public:
  // What the next scene's screens are handed: "loadTab" (int), "Data", "subData", "NotificationType", …
  struct SceneData {
    SceneType sceneId = SceneType::Launch;
    SceneType prevSceneId = SceneType::None;
    QVariantMap data;
  };

  explicit SceneController(QObject* parent = nullptr);
  ~SceneController() override;
  static SceneController* Get();

  void SwitchScene(SceneType sceneId, const QVariantMap& data = {});

  bool IsSceneLoading() const { return isSceneLoading_; }
  SceneType CurrentScene() const { return currentScene_; }
  SceneType PreviousScene() const { return previousScene_; }

  // What the user saw when the switch began: the old scene itself is gone before the screen is covered.
  Sprite lastPicture;
  // The last switch: what it brought along can be read until the next one.
  std::shared_ptr<const SceneData> Data = std::make_shared<SceneData>();

  // The new scene's main screen shows its first content.
  Event<SceneType> OnSceneLoadingFinished;
  void DispatchSceneLoadingFinished(SceneType sceneId);

 private:
  bool isSceneLoading_ = false;
  SceneType currentScene_ = SceneType::Video, previousScene_ = SceneType::None;
};
