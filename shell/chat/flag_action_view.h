#pragma once
#include "api/models/chat.h"
#include "shell/navigation/pop_up_view.h"

// Asks the user to confirm flagging a message. They can choose to give a reason.
class FlagActionView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(bool isReport MEMBER isReport)
 public:
  static void Open(const ChatFlagBody& flag, Callback<> flagged);
  Q_INVOKABLE void OkButtonAction();

 private:
  bool isReport = false;
  ChatFlagBody flag_;
  Callback<> flagged_;
};

// Flags a message on the server. Calls `flagged` if this succeeds.
void CallChatFlagAPI(const ChatFlagBody& flag, Callback<> flagged);
