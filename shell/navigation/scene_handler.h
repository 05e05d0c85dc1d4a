#pragma once
#include "engine/node.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/top_panel.h"

// The root of every content scene: its canvases and its top bar.
class SceneHandler : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, mainCanvas)  // the main screen, between the bars
  PART(QQuickItem, topCanvas)   // the bars, and pop-ups above everything but alerts
  OPTIONAL_PART(QQuickItem, alertCanvas)
  OPTIONAL_PART(TopPanel, topPanel)

 public:
  // That of the scene on the screen; none in the opening scenes.
  static SceneHandler* Get();

  // The curtain opens as soon as the main screen has started. One whose first content comes later keeps it
  // closed for as long: GetAlbum({this, [this, curtain = sceneHandler->KeepCurtain()](…) { … }}).
  Hold KeepCurtain();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void SwitchScene();
  void OnSceneLoaded();

  std::weak_ptr<void> curtain_;
  bool isLoaded_ = false;
  std::shared_ptr<const SceneController::SceneData> data_;  // of the switch that led here
};
