#pragma once
#include "shell/navigation/pop_up_view.h"

// Asks the user to confirm that they want to delete their account. They must first turn on a switch to
// acknowledge what they will lose.
class DeleteUserAccountDialogue : public PopUpView {
  Q_OBJECT
  QML_ELEMENT

 public:
  Q_INVOKABLE void OnProceedeAction() { OnProceed(this); }
  Callback<DeleteUserAccountDialogue*> OnProceed;
};
