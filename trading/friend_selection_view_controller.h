#pragma once
#include "shell/navigation/general_base.h"

// With which friend?
class FriendSelectionViewContoller : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
 public:
  static void Open();
};
