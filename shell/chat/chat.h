#pragma once
#include <QPointer>

#include "engine/callback.h"

class ChatController;

// The one chat connection.
class Chat {
 public:
  // Whoever shows what is said asks for the line. One that stands serves him, too, unless it is another
  // user's.
  void InitChat();
  void DestroyChat();

  void Blockuser(const QString& userId);
  void DeleteChatHistory(const QString& userId);

  // He is told if the administrator has taken the chat away from him.
  static bool MayChat();

  void SendChatAnalytics();
  QString oneChat = "NO", groupChat = "NO";  // whether the user took part, for the analytics

  QPointer<ChatController> chatController;
};
