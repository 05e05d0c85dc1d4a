#pragma once
#include "shell/navigation/general_base.h"

// The players of battles, by wins and by how much of their battles they win.
class PackwarLeaderBoard : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
};
