#pragma once
#include <memory>

#include "shell/navigation/scene_controller.h"
#include "shell/navigation/transition_animation.h"

class SceneLoad;

// The transition between two scenes. Creates the next scene once the animation covers the screen, and
// uncovers the screen once the new main screen has something to show.
class LevelLoader : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TransitionAnimation, quarvAnimator)
  Q_PROPERTY(Sprite lastPicture MEMBER lastPicture_ NOTIFY changed)

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void CreateNextScene();
  void StopWaiting();
  void End();

  Sprite lastPicture_;
  SceneType sceneId_ = SceneType::None;
  QPointer<SceneLoad> load_;
  bool isNextSceneLoaded_ = false;
};
