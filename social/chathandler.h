#pragma once
#include "api/models/user.h"
#include "social/chat_room.h"

// A forum, or a private conversation.
class Chathandler : public ChatRoom {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(QString title READ Title NOTIFY begun)
 public:
  static void OpenForum(const QString& channel, const QString& name);
  static void OpenPrivate(const BaseUserDetails& partner);  // from any scene, if the user may chat

 signals:
  void begun();

 protected:
  void OnCreated() override;
  bool Send(const QString& text) override;

 private:
  void Load();
  QString Title() const;
  QString channel_, name_;
  BaseUserDetails userDetails;  // the partner
};
