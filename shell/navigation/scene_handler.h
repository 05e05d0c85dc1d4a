#pragma once
#include "engine/node.h"
#include "shell/navigation/top_panel.h"

// The root of every content scene: its canvases and its top bar.
class SceneHandler : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(QQuickItem, mainCanvas)   // the main screen, between the bars
  PART(QQuickItem, topCanvas)    // pop-ups, above everything but alerts
  PART(QQuickItem, alertCanvas)  // optional
  PART(TopPanel, topPanel)

 public:
  // That of the scene on the screen; none in the opening scenes.
  static SceneHandler* Get();

  // To be called by a main screen once its first content is shown: ends the transition.
  Q_INVOKABLE void OnSceneLoaded();

 protected:
  void OnCreated() override;
  void OnFirstActive() override;

 private:
  void SwitchScene();
};
