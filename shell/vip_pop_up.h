#pragma once
#include "shell/navigation/back_stop.h"
#include "shell/navigation/base_view.h"

// Welcomes a new VIP.
class VIPPopUp : public BaseView, public BackStop {
  Q_OBJECT
  QML_ELEMENT
 public:
  VIPPopUp() : BackStop(BackOrder::Bonus) {}
  Q_INVOKABLE void CloseButtonAction() { Destroy(this); }
  void OnBack() override { CloseButtonAction(); }
};
