#pragma once
#include <QObject>
#include <QVariantMap>
#include <memory>

#include "engine/callback.h"
#include "engine/sprite.h"
#include "shell/navigation/scene_type.h"

// Switches between scenes, such as home, store and album, behind a transition animation.
class SceneController : public QObject {
 public:
  // The parameters of a scene switch. `data` can have these keys, all of which are optional:
  // - "loadTab" (int): the tab or settings row to open; see scene_type.h
  // - "NotificationType" (QString): the type of the tapped notification or link, such as "trade_Bid"
  // - "Data": what the notification or link refers to, for example an Others
  // - "subData" (QString): "Trade" or "Auction" if the user comes from a card
  // - "proposedCards", "preferredCards" (std::vector<Card>): the cards to give and to get
  // - "hasSignedUp" (bool): whether the login scene asks the user to sign in instead of signing up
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

  // A screenshot of the old scene, shown at the start of the transition because the scene itself is already
  // unloaded.
  Sprite lastPicture;
  // The parameters of the latest scene switch.
  std::shared_ptr<const SceneData> Data = std::make_shared<SceneData>();

  // Sent when the main screen of the new scene shows its first content.
  Event<SceneType> OnSceneLoadingFinished;
  void DispatchSceneLoadingFinished(SceneType sceneId);

 private:
  bool isSceneLoading_ = false;
  SceneType currentScene_ = SceneType::Video, previousScene_ = SceneType::None;
};
