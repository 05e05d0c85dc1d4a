#pragma once
#include "shell/navigation/base_view.h"

// A page of text, such as the terms of use.
class TermsOfUseView : public BaseView {
  Q_OBJECT
  QML_ELEMENT

 public:
  Q_INVOKABLE void OnPrivacyAction();
};
