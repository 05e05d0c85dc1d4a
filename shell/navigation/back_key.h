#pragma once
#include "engine/node.h"
#include "shell/navigation/back_stop.h"

// Part of a panel or field that can be closed: as long as it is seen, the back key closes that first.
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
