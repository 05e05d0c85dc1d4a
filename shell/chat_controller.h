#pragma once
#include "api/json.h"
#include "api/models/chat.h"
#include "engine/line.h"
#include "shell/navigation/hold.h"

// The user's line to the chat, and what was said on it. Texts are kept as they came: each is the JSON text of
// a ChatModel, and screens compare them byte for byte.
class ChatController : public QObject {
 public:
  explicit ChatController(QObject* parent);

  // What was said is read as soon as the line stands, and anew whenever somebody asks for channels.
  void Subscribe(const QStringList& channels);
  void Unsubscribe(const QStringList& channels);
  void Disconnect() { line_.Close(); }
  bool IsConnected() const { return isConnected_; }

  // False: there is no line now. What is on its way when the line breaks is said again once it stands; it
  // arrives once.
  bool SendGroupMessage(const QString& channel, const QString& text);
  bool SendPrivateMessage(const QString& userId, const QString& text);

  // What is new: the channel, who says it, and the text. One's own come back once they are kept.
  Event<const QString&, const QString&, const QString&> ChannelMessgeRecived, privateMessgeRecived;
  Event<> dataChatDownloaded;  // a forum's history, or a conversation, is another now
  Event<> onLoaded;            // all that was asked for has come, or can't be had
  Event<bool> OnConnection;    // the line stands, or there is none

  using Histories = QMap<QString, QStringList>;
  std::vector<FriendsMessageContent> recentchat;  // the last text with each partner
  Histories forumHistory;                         // by channel; a forum that isn't known yet is missing
  Histories privateChatHistory;                   // by partner

  void GetFriendsList();
  void GetChatHistory(const QString& userId, Callback<bool> ended = {});
  void GetForumHistory(const QString& channel, Callback<bool> ended = {});
  void UpdateRecenData(const QString& userId, const QString& text);
  void Deleteuser(const QString& userId);

  // An empty one when it can't be read. What is said to be of the future is of now.
  static ChatModel GetChatModel(const QString& text);

 private:
  void Hear(const QString& text);
  bool Send(const Json& text);
  void Say(const Json& what) { line_.Send(QString::fromUtf8(JsonText(what))); }
  Hold Loading();
  Callback<bool, const ChatChistory&> Into(Histories& histories, const QString& key,
                                           const Callback<bool>& ended);

  Line line_;
  QStringList channels_;
  bool isConnected_ = false;
  std::weak_ptr<void> loading_;
};
