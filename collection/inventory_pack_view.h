#pragma once
#include "shell/navigation/general_base.h"

// The packs that the user hasn't opened yet, and his covers.
class InventoryPackView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
};
