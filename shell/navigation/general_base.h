#pragma once
#include "shell/navigation/base_view.h"

// A screen that is notified when the user's VIP time starts or ends. Not needed to update theme colors,
// because they change automatically.
class GeneralBase : public BaseView {
  Q_OBJECT
  QML_ELEMENT

 public:
  virtual void OnVIPStatusChanged(bool /*isVIPEnabled*/) {}
};
