#pragma once
#include <QStringList>

#include "api/models/request_body.h"
#include "api/models/response.h"

constexpr int kLongestChatText = 4000;  // maximum size of a ChatModel serialized as JSON, in bytes

// A chat message, in the format of the chat service.
struct ChatModel {
  FIELD(QString, message)
  FIELD(QString, userNickName)    // the recipient's nickname
  FIELD(QString, friendNickName)  // the sender's nickname
  FIELD(QString, userProfilePicture)
  FIELD(QString, friendProfilePicture)
  FIELD(QString, otheruserId)  // the sender's ID
  FIELD(QString, userid)       // the recipient's ID
  FIELD(qint64, Time)
  // if true, this isn't a message, but a notice that the sender has blocked the recipient
  FIELD(bool, userBlocked)
  FIELD(bool, tradeChat)
  FIELD(QString, tradeId)
};

// The messages of a conversation. Each is kept as its original JSON text, because messages have no ID and are
// identified by that text.
struct ChatChistory : BaseResponse {
  FIELD(QStringList, data)
};

struct FriendsMessageContent {
  FIELD(QString, fr_id)
  FIELD(QString, last_msg)
};

struct FriendsData {
  FIELD(std::vector<FriendsMessageContent>, content)
};

struct Friendshistory : BaseResponse {
  FIELD(FriendsData, data)
};

// A chat message that a user has flagged, and the reason if they gave one.
struct ChatFlagBody {
  FIELD(QString, channel_name)
  FIELD(int, report_uid)
  FIELD(QString, report_uname)
  FIELD(int, reported_by_uid)
  FIELD(QString, reported_by_uname)
  FIELD(QString, message)
  FIELD(QString, full_message)  // as JSON, in the format of the chat service
  FIELD(bool, report)           // true if the user gave a reason; false if they only flagged the message
  FIELD(QString, report_type)
  FIELD(QString, comments)
};

struct PushDetails {
  FIELD(QString, t)
  FIELD(QString, chat_id)
};

struct PushAttributes {
  FIELD(QString, s_id)
  FIELD(QStringList, r_id)
  FIELD(QString, message)
  FIELD(QString, alertMessage)
  FIELD(QString, objectID)
  FIELD(QString, notification_type)
  FIELD(PushDetails, details)
};

// A push notification to the devices of other users.
struct PushNotificationModel : RequestBody<PushAttributes> {};
