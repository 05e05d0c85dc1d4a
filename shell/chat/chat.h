#pragma once
#include <QPointer>

#include "engine/callback.h"

class ChatController;

// The one chat connection. It ends when the user goes.
class Chat {
 public:
  // Whoever shows what is said asks for the line. One that stands serves him, too, unless it is another
  // user's.
  static void InitChat();
  static void DestroyChat();

  static void Blockuser(const QString& userId);
  static void DeleteChatHistory(const QString& userId);

  // He is told if the administrator has taken the chat away from him.
  static bool MayChat();

  static void SendChatAnalytics();
  inline static QString oneChat = "NO", groupChat = "NO";  // whether the user took part, for the analytics

  inline static QPointer<ChatController> chatController;
};
