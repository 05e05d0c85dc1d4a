#pragma once
#include "shell/chat/chat_room.h"
#include "shell/user_picture.h"

// The chat screen of a forum, a contest or a private conversation.
class Chathandler : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
  OPTIONAL_PART(UserPicture, partnerPicture)
  Q_PROPERTY(QString icon MEMBER icon_ NOTIFY changed)  // the forum's icon; empty for other chats
 public:
  // These functions open a chat from any screen. If an administrator has banned the user from chatting, they
  // show an alert instead.
  static void OpenForum(const QString& channel, const QString& name, const QString& icon);
  static void OpenContest(const QString& contestId, const QString& name);
  static void OpenPrivate(const BaseUserDetails& partner);

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void OnSent(const QString& text) override;

 private:
  void SendPush();

  QString icon_;
  QString lastMessage;  // the last message that the user sent from this screen
  bool didReceiveAnymessage = false;
};
