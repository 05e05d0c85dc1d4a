#pragma once
#include "engine/node.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/top_panel.h"

// The root item of every scene that has a top bar, a main screen and a bottom bar.
class SceneHandler : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, mainCanvas)  // contains the main screen, between the bars
  PART(QQuickItem, topCanvas)   // contains the bars and all pop-ups except alerts
  OPTIONAL_PART(QQuickItem, alertCanvas)
  OPTIONAL_PART(TopPanel, topPanel)

 public:
  // Returns the handler of the current scene, or nullptr during startup, login and transitions.
  static SceneHandler* Get();

  // Keeps the transition on the screen as long as the returned object exists. By default, the transition ends
  // as soon as the main screen has started. A screen that loads its first content from the server can extend
  // it:
  //
  //   GetAlbum({this, [this, delay = sceneHandler->DelayReveal()](…) { … }});
  Hold DelayReveal();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void SwitchScene();
  void OnSceneLoaded();

  std::weak_ptr<void> revealDelay_;
  bool isLoaded_ = false;
  std::shared_ptr<const SceneController::SceneData> data_;  // parameters with which this scene was opened
};
