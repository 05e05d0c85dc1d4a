#pragma once
#include "shell/navigation/pop_up_view.h"

// The celebration that welcomes a new VIP.
class VIPPopUp : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
 public:
  VIPPopUp() : PopUpView(BackPriority::VIP) {}
};
