#pragma once
#include "engine/label.h"
#include "shell/chat/talk.h"
#include "shell/user_picture.h"

class ChatList;

// One message: who says it, what, and when. It is as high as its text.
class ChatCellSizeController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, profileImage)
  PART(Label, nickNameText)
  PART(Label, descriptionText)
  PART(Label, timeText)
  Q_PROPERTY(bool isMine READ IsMine NOTIFY filled)
  Q_PROPERTY(bool canFlag READ CanFlag NOTIFY filled)
  Q_PROPERTY(bool opensProfile READ OpensProfile NOTIFY filled)
 public:
  using Node::Node;
  void SetView(const Said& said, ChatList* list);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void FlagButtonAction();

  static bool IsMine(const ChatModel& message);
  // When something was said: the time of the last day, the date of the rest. Nothing is of the future.
  static QString TimeText(qint64 time);
  // Nobody fills the screen with empty lines.
  static QString Readable(const QString& message);

 signals:
  void filled();

 private:
  bool IsMine() const { return IsMine(message_); }
  bool CanFlag() const;
  bool OpensProfile() const;
  ChatModel message_;
  QString chat_message;  // the message as it came
  QPointer<ChatList> list_;
};
