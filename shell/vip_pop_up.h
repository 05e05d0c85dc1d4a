#pragma once
#include "shell/navigation/back_handler.h"
#include "shell/navigation/base_view.h"

// The celebration that welcomes a new VIP.
class VIPPopUp : public BaseView, public BackHandler {
  Q_OBJECT
  QML_ELEMENT
 public:
  VIPPopUp() : BackHandler(BackPriority::Bonus) {}
  Q_INVOKABLE void CloseButtonAction() { Destroy(this); }
  void OnBack() override { CloseButtonAction(); }
};
