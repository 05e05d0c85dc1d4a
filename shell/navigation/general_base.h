#pragma once
#include "shell/navigation/base_view.h"

// A screen that may want to know when the user's VIP time begins or ends. Its look follows the theme by
// itself.
class GeneralBase : public BaseView {
  Q_OBJECT
  QML_ELEMENT

 public:
  virtual void OnVIPStatusChanged(bool /*isVIPEnabled*/) {}
};
