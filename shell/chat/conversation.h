#pragma once
#include <optional>
#include <vector>

#include "api/models/chat.h"
#include "api/models/user.h"
#include "engine/callback.h"

// A chat message, both as the original JSON text and parsed. The original is needed because messages are
// compared byte by byte.
struct ChatMessage {
  explicit ChatMessage(const QString& text);
  QString text;
  ChatModel message;
  bool isMessage = false;  // false if the text is too long or can't be parsed
};

// Identifies a conversation: a public channel for a forum or a contest, a private chat with a partner, or the
// chat about a trade. Provides its messages and remembers which ones the user has read. Examples:
//
//   Conversation{.channel = "tolmGroup"}
//   Conversation{.partner = user}
//   Conversation{.partner = user, .trade = "17"}
struct Conversation {
  QString channel;
  BaseUserDetails partner;
  QString trade;
  std::optional<ChatMessage> comment;  // the comment sent with the trade offer; shown as the first message

  // Returns the conversation's key in ChatController::histories. Trade chats share the private chat's
  // history.
  QString HistoryKey() const;
  std::vector<ChatMessage> All() const;  // all messages loaded so far
  bool Has(const ChatModel& message) const;

  bool IsLoaded() const;  // true if the history is complete and new messages are added automatically
  void Load(Callback<bool> ended) const;
  void LoadOnce() const;  // does nothing if the history was already requested
  void Forget(const QString& text) const;

  int CountUnread() const;  // number of unread messages; always 0 for public channels
  void MarkRead() const;

  bool Send(const QString& text) const;  // returns false if there is no connection

 private:
  QString MarkerId() const;
};
