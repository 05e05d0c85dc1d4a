#pragma once
#include "shell/navigation/base_view.h"

// A screen that is notified when the user's VIP time starts or ends. Theme colors update automatically, so
// screens don't need this class for them.
class GeneralBase : public BaseView {
  Q_OBJECT
  QML_ELEMENT

 public:
  virtual void OnVIPStatusChanged(bool /*isVIPEnabled*/) {}
};
