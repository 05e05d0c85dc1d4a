#pragma once
#include "api/models/chat.h"
#include "engine/input_field.h"
#include "shell/navigation/pop_up_view.h"

// Asks the user why they are reporting a message.
class ReportOptionView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(InputField, comments)
  Q_PROPERTY(QString selection MEMBER selection)
 public:
  static void Open(const ChatFlagBody& flag, Callback<> flagged);
  Q_INVOKABLE void OkButtonAction();

 private:
  QString selection;
  ChatFlagBody flag_;
  Callback<> flagged_;
};
