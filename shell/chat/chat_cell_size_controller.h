#pragma once
#include "shell/chat/conversation.h"
#include "shell/user_picture.h"

class ChatList;

// A chat message with its sender, text and time. Its height depends on the text.
class ChatCellSizeController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(UserPicture, profileImage)
  Q_PROPERTY(QString nickNameText MEMBER nickNameText NOTIFY changed)        // escaped
  Q_PROPERTY(QString descriptionText MEMBER descriptionText NOTIFY changed)  // escaped
  Q_PROPERTY(QString timeText MEMBER timeText NOTIFY changed)
  Q_PROPERTY(bool isMine READ IsMine NOTIFY changed)
  Q_PROPERTY(bool canFlag READ CanFlag NOTIFY changed)
  Q_PROPERTY(bool opensProfile READ OpensProfile NOTIFY changed)
 public:
  using Node::Node;
  void SetView(const ChatMessage& chatMessage, ChatList* list);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void FlagButtonAction();

  static bool IsMine(const ChatModel& message);
  // Formats a message's time: the time of day if it was sent in the last 24 hours, otherwise the date. Times
  // in the future are shown as the current time.
  static QString TimeText(qint64 time);
  // Removes excess line breaks, so that a single message can't fill the screen.
  static QString Readable(const QString& message);

 private:
  bool IsMine() const { return IsMine(message_); }
  bool CanFlag() const;
  bool OpensProfile() const;

  QString nickNameText, descriptionText, timeText;
  ChatModel message_;
  QString chat_message;  // the original JSON text of the message
  QPointer<ChatList> list_;
};
