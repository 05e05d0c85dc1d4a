#pragma once
#include <QPointer>
#include <QStringList>

#include "api/models/chat.h"
#include "api/models/user.h"

class ChatController;

// The one chat connection, and messages on it.
class Chat {
 public:
  static constexpr auto channelGeneralName = "tolmGroup";
  static constexpr auto channelCollectionName = "tolmCollectionGroup";
  static constexpr auto channelTradeName = "tolmTradeGroup";
  static constexpr auto channelPackBattleName = "tolmPackBattleGroup";
  static constexpr auto channelCardHunterName = "tolmCardHunterGroup";
  static constexpr auto channelContestName = "tolmContestGroup";
  static QStringList Forums();

  // Whoever shows what is said asks for the line, with the channels that he wants to hear.
  void InitChat(const QStringList& channels = {});
  void SubscribeChat(const QStringList& channels);
  void UnsubscribeChat(const QStringList& channels);  // and ends the connection
  void DestroyChat();

  // What the user says, to one partner or to all.
  static ChatModel Message(const QString& text, const BaseUserDetails& partner = {});
  // False: there is no line now, and nothing was sent.
  bool SendForumMessage(const QString& text, const QString& channel);
  bool SendPrivateMessage(const BaseUserDetails& user, const QString& text, bool sendTouser);
  void Blockuser(const QString& userId);
  void DeleteChatHistory(const QString& userId);

  // He is told if the administrator has taken the chat away from him.
  static bool MayChat();

  void SendChatAnalytics();
  QString oneChat = "NO", groupChat = "NO";  // whether the user took part, for the analytics

  QPointer<ChatController> chatController;
};
