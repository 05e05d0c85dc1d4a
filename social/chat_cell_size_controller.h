#pragma once
#include "api/models/chat.h"
#include "engine/label.h"
#include "engine/picture.h"

// One message: who says it, what, and when. It is as high as its text.
class ChatCellSizeController : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(Picture, profileImage)
  PART(Label, nickNameText)
  PART(Label, descriptionText)
  PART(Label, timeText)
  Q_PROPERTY(bool isMine MEMBER isMine NOTIFY filled)
  Q_PROPERTY(bool canFlag READ CanFlag NOTIFY filled)
 public:
  using Node::Node;
  void SetView(const ChatModel& message, const QString& text, const QString& channel, bool opensProfile);
  Q_INVOKABLE void TapAction();
  Q_INVOKABLE void FlagButtonAction();

  // When something was said: the time of today, the date of the rest.
  static QString TimeText(int time);

 signals:
  void filled();

 private:
  bool CanFlag() const { return !isMine && !channel_name.isEmpty(); }
  ChatModel message_;
  QString chat_message, channel_name;
  bool isMine = false, opensProfile_ = false;
};
