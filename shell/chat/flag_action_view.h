#pragma once
#include "api/models/chat.h"
#include "shell/navigation/pop_up_view.h"

// Somebody else's message is to go. The user can also tell the league why.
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

// Tells the league, and then whom it concerns, unless the league refuses.
void CallChatFlagAPI(const ChatFlagBody& flag, Callback<> flagged);
