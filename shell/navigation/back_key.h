#pragma once
#include "engine/node.h"
#include "shell/navigation/back_stop.h"

// A QML item that handles the back key for the panel or field that contains it. While the item is visible,
// pressing the back key emits pressed().
class BackKey : public Node, public BackStop {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString sound MEMBER backSound)

 public:
  BackKey() : BackStop(BackOrder::PopUp) {}
  void OnBack() override { emit pressed(); }

 signals:
  void pressed();
};
