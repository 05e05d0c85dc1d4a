#pragma once
#include <map>

#include "api/json.h"
#include "engine/web_socket_connection.h"
#include "shell/chat/conversation.h"

// The loaded messages of one forum, contest chat or private chat.
struct ChatHistory {
  std::vector<ChatMessage> messages;
  bool isLoaded = false;     // the history is complete, and new messages are added as they arrive
  bool isRequested = false;  // the history has been requested since the connection was last opened
  int receivedCount = 0;     // number of messages that arrived live, not with the loaded history
};

// The connection to the chat server, with the histories of all conversations.
class ChatController : public QObject {
 public:
  explicit ChatController(QObject* parent);

  bool IsOfUser() const;  // false if another user has signed in since this object was created
  void Leave();           // destroys this object once the server has acknowledged all sent messages

  void Subscribe(const QStringList& channels);  // starts receiving messages from these channels
  bool IsConnected() const { return isConnected_; }

  // These functions send a message. If there is no connection, they return false without sending it. If the
  // connection breaks before the message has arrived, it's sent again after reconnecting, but never shown
  // twice.
  bool SendGroupMessage(const QString& channel, const QString& text);
  bool SendPrivateMessage(const QString& userId, const QString& text);

  qint64 lastSentAt = 0;  // server time of the user's last message, in seconds since 1970

  Event<> OnChange;  // emitted when a history has changed, at most once per frame
  // Emitted for each new private message, including the user's own, with the sender's ID.
  Event<const QString&, const ChatModel&> privateMessgeRecived;
  // Emitted when the server has refused one of the user's messages, with the conversation's channel or
  // partner.
  Event<const Conversation&, const ChatModel&> onRefused;
  Event<bool> OnConnection;  // passes true when the connection opens, and false when it is lost

  // IDs of the user's private chat partners, most recent first. The history of a private chat is loaded when
  // the chat is opened, or earlier if it has unread messages.
  QStringList recentchat;
  bool isRecentKnown = false;
  void GetFriendsList(Callback<bool> ended = {});

  std::map<QString, ChatHistory> histories;  // keyed by Conversation::HistoryKey()
  const ChatHistory* Find(const Conversation& conversation) const;
  void Load(const Conversation& conversation, Callback<bool> ended);
  void Forget(const Conversation& conversation, const QString& text);  // removes a reported message
  // Deletes the private chat with this user.
  void Deleteuser(const QString& userId, Callback<bool> ended = {});
  void NotifyChange();

  static ChatModel GetChatModel(const QString& text) { return ChatMessage(text).message; }

 private:
  void OnText(const QString& text);
  void OnChatMessage(const Json& data);
  void OnRefused(const Json& request);
  bool Send(const Json& text);
  void SendJson(const Json& json) { connection_.Send(QString::fromUtf8(JsonText(json))); }
  void LoadNextUnread();
  void RequestMessages(const Conversation& conversation, Callback<bool, const QStringList&> callback);
  void SetMessages(const QString& key, const QStringList& texts, int receivedBefore, int connection);

  const QString userId_;
  WebSocketConnection connection_;
  QStringList channels_, unreadPartners_;
  bool isConnected_ = false, isLeaving_ = false;
  int connectionCount_ = 0;  // number of connections opened so far
  Frames::Id pendingChange_ = 0;
};
