#pragma once
#include <QObject>
#include <QPointer>
#include <functional>

#include "api/models/chat.h"

struct BaseUserDetails;

// What the rest of the app asks of the chat client, which comes with the social screens.
class ChatController : public QObject {
 public:
  using QObject::QObject;
  virtual void Subscribe(const QStringList& channels) = 0;
  virtual void Unsubscribe(const QStringList& channels) = 0;
  virtual void Disconnect() = 0;
  virtual void SendGroupMessage(const QString& channel, const QString& text) = 0;
  virtual void SendPrivateMessage(const QString& userId, const QString& text, bool forwardAsWebhook) = 0;
  virtual void UpdateRecenData(const QString& userId, const QString& text) = 0;
  virtual void UpdateChatHistory(const QString& userId, const QString& text) = 0;
  virtual void Deleteuser(const QString& userId) = 0;

  // Makes the client of a user; it connects at once.
  inline static std::function<ChatController*(const QString& userId)> Create;
};

// The one chat connection, and messages on it. Without one nothing is sent.
class Chat {
 public:
  static constexpr auto channelGeneralName = "tolmGroup";
  static constexpr auto channelCollectionName = "tolmCollectionGroup";
  static constexpr auto channelTradeName = "tolmTradeGroup";
  static constexpr auto channelPackBattleName = "tolmPackBattleGroup";
  static constexpr auto channelCardHunterName = "tolmCardHunterGroup";
  static constexpr auto channelContestName = "tolmContestGroup";

  void InitChat();
  void SubscribeChat(const QStringList& channels);
  void UnsubscribeChat(const QStringList& channels);  // and ends the connection
  void DestroyChat();

  void SendForumMessage(const QString& text, const QString& channel);
  void SendPrivateMessage(const BaseUserDetails& user, const QString& text, bool sendTouser);
  void Blockuser(const QString& userId);
  void DeleteChatHistory(const QString& userId);

  void SendChatAnalytics();
  QString oneChat = "NO", groupChat = "NO";  // whether the user took part, for the analytics

  QPointer<ChatController> chatController;
};
