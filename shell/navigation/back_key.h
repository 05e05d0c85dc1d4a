#pragma once
#include "engine/node.h"
#include "shell/navigation/back_handler.h"

// A QML item that handles the back key for the panel or field that contains it. While the item is visible,
// pressing the back key emits pressed().
class BackKey : public Node, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString sound MEMBER backSound)

 public:
  BackKey() : BackHandler(BackPriority::PopUp) {}
  void OnBack() override { emit pressed(); }

 signals:
  void pressed();
};
