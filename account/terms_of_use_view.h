#pragma once
#include "shell/navigation/base_view.h"

// A long text: the terms, and what becomes of an account.
class TermsOfUseView : public BaseView {
  Q_OBJECT
  QML_ELEMENT

 public:
  Q_INVOKABLE void OnPrivacyAction();
};
