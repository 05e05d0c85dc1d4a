#pragma once
#include "shell/chat/chat_room.h"
#include "shell/user_picture.h"

// A forum, what is said about a contest, or a private conversation.
class Chathandler : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
  OPTIONAL_PART(UserPicture, partnerPicture)
  Q_PROPERTY(QString sign MEMBER sign_ NOTIFY changed)  // of a forum
 public:
  // From any scene, if the user may chat.
  static void OpenForum(const QString& channel, const QString& name, const QString& sign);
  static void OpenContest(const QString& contestId, const QString& name);
  static void OpenPrivate(const BaseUserDetails& partner);

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void OnSent(const QString& text) override { lastMessage = text; }

 private:
  void SendPush();

  QString sign_;
  QString lastMessage;  // that the user sent from here
  bool didReceiveAnymessage = false;
};
