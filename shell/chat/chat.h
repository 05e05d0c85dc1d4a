#pragma once
#include <QPointer>

#include "engine/callback.h"

class ChatController;

// Manages the app's only chat connection, which is closed when the user signs out.
class Chat {
 public:
  // Connects to the chat server, unless the current user is already connected. Call this before showing a
  // conversation.
  static void InitChat();
  static void DestroyChat();

  static void Blockuser(const QString& userId);
  static void DeleteChatHistory(const QString& userId);

  // Returns true if the user may write messages. If an administrator has banned them from the chat, shows an
  // alert and returns false.
  static bool MayChat();

  static void SendChatAnalytics();
  // For analytics: "YES" if the user has sent a private message (`oneChat`) or a group message (`groupChat`)
  // since the last report.
  inline static QString oneChat = "NO", groupChat = "NO";

  inline static QPointer<ChatController> chatController;
};
