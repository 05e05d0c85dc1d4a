#pragma once
#include "shell/navigation/base_view.h"

// Shows the terms of use, or information about deleting or deactivating the account.
class TermsOfUseView : public BaseView {
  Q_OBJECT
  QML_ELEMENT

 public:
  Q_INVOKABLE void OnPrivacyAction();
};
