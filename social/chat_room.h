#pragma once
#include "engine/input_field.h"
#include "shell/navigation/base_view.h"
#include "social/chat_list.h"

// Any place where people write to each other: what was said, and a field to say something. Who derives from
// it says where a text goes.
class ChatRoom : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  QML_UNCREATABLE("")
  PART(ChatList, content)
  PART(InputField, textField)
 public:
  Q_INVOKABLE void SendMessage();  // without a line the text stays in the field

 protected:
  virtual bool Send(const QString& text) = 0;  // without its bad words; false: there is no line
};
