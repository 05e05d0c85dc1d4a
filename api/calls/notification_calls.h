#pragma once
#include "api/server_calls.h"

struct Notification;

// Calls for in-app notifications. These can only be loaded after the user's push token has been registered.
class NotificationCalls : protected ServerCalls {
 public:
  // The callback gets the number of unread notifications.
  void GetNotificationsCount(const QString& userId, Callback<bool, int> callback);
  void GetAllUnreadNotifications(const QString& userId, int pageNo,
                                 Callback<bool, const std::vector<Notification>&> callback);
  // Registers this device for the user's push notifications. Doesn't show an alert if that fails.
  void UploadDeviceToken(const QString& source, const QString& deviceToken, Callback<bool> callback);
  void UpdateNotificationDetails(const QString& notificationId, const QString& userId,
                                 Callback<bool> callback);
};
