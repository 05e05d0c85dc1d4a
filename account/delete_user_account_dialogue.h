#pragma once
#include "shell/navigation/pop_up_view.h"

// The user must tick that he knows what he loses before his account can go.
class DeleteUserAccountDialogue : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  Q_INVOKABLE void OnProceedeAction() { OnProceed(this); }
  Callback<DeleteUserAccountDialogue*> OnProceed;
};
