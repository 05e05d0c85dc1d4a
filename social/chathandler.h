#pragma once
#include "api/models/user.h"
#include "shell/ui/user_picture.h"
#include "social/chat_room.h"

// A forum, or a private conversation.
class Chathandler : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
  OPTIONAL_PART(UserPicture, partnerPicture)
  Q_PROPERTY(QString sign MEMBER sign_ NOTIFY changed)  // of a forum
 public:
  static void OpenForum(const QString& channel, const QString& name, const QString& sign);
  static void OpenPrivate(const BaseUserDetails& partner);  // from any scene, if the user may chat

  void LoadHistory() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  bool Send(const QString& text) override;

 private:
  bool IsForum() const { return !channel_.isEmpty(); }
  QStringList History() const;
  void Receive(const QString& text);
  void ReceivedPrivateMessage(const QString& sender, const QString& text);
  bool IsPartnerBlocked() const;
  void SendPush();

  QString channel_, sign_;
  BaseUserDetails userDetails;  // the partner
  QStringList shown_;           // the history, as far as it was dealt with
  QString lastMessage;          // that the user sent from here
  bool didReceiveAnymessage = false;
};
