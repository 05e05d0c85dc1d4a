#pragma once
#include "api/server_calls.h"

struct Notification;

// The messages that were also sent as pushes. The lists are there only for a user whose push token the server
// knows.
class NotificationCalls : protected ServerCalls {
 public:
  void GetNotificationsCount(const QString& userId, Callback<bool, int> callback);  // of those unread
  void GetAllUnreadNotifications(const QString& userId, int pageNo,
                                 Callback<bool, const std::vector<Notification>&> callback);
  // Where the user's pushes go. A refusal is nothing to trouble him with.
  void UploadDeviceToken(const QString& source, const QString& deviceToken, Callback<bool> callback);
  void UpdateNotificationDetails(const QString& notificationId, const QString& userId,
                                 Callback<bool> callback);
};
