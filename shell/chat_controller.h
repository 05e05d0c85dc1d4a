#pragma once
#include <QPointer>

#include "api/models/chat.h"
#include "engine/line.h"

// The user's line to the chat, and what was said on it. Texts are kept as they came: each is the JSON text of
// a ChatModel, and screens compare them byte for byte.
class ChatController : public QObject {
 public:
  explicit ChatController(QObject* parent);

  // What was said is read as soon as the line stands, and anew whenever somebody else asks for channels.
  void Subscribe(const QStringList& channels);
  void Unsubscribe(const QStringList& channels);
  void Disconnect() { line_.Close(); }
  bool IsConnected() const { return isConnected_; }

  // False: there is no line now.
  bool SendGroupMessage(const QString& channel, const QString& text);
  bool SendPrivateMessage(const QString& userId, const QString& text);

  // Live texts: the channel, who says it, and the text. Private ones come back to their sender, too.
  Event<const QString&, const QString&, const QString&> ChannelMessgeRecived, privateMessgeRecived;
  Event<> dataChatDownloaded;  // a forum's history, or a conversation
  Event<bool> OnConnection;    // the line stands, or is lost

  std::vector<FriendsMessageContent> recentchat;  // the last text with each partner
  QMap<QString, QStringList> forumHistory;        // by channel; a forum that isn't known yet is missing
  QMap<QString, QStringList> privateChatHistory;  // by partner

  void GetFriendsList();
  void GetChatHistory(const QString& userId);
  void GetForumHistory(const QString& channel);
  void UpdateRecenData(const QString& userId, const QString& text);
  void UpdateChatHistory(const QString& userId, const QString& text);
  void Deleteuser(const QString& userId);

  // An empty one when it can't be read. What is said to be of the future is of now.
  static ChatModel GetChatModel(const QString& text);

 private:
  void Hear(const QString& text);
  bool Say(const QByteArray& what) { return line_.Send(QString::fromUtf8(what)); }

  Line line_;
  QStringList channels_;
  bool isConnected_ = false;
};
