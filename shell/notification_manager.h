#pragma once
#include <QObject>

#include "engine/callback.h"
#include "engine/frames.h"

// Handles push notifications on this device. Registers the device's token with the server once for each user,
// and opens the screen that a push leads to.
class NotificationManager : public QObject {
 public:
  explicit NotificationManager(QObject* parent);
  static NotificationManager* Instance();

  void RegisterDeviceForPushNotifications();
  // If the user has started or reopened the app by tapping a push notification, stores its payload.
  void DidLaunchedFromRemoteNotification();
  void onTokenRefresh(const QString& token);
  void onRemoteNotificationReceived(const QString& notificationData);
  // Forgets the token, so that the next user registers this device again.
  void OnLogout();
  // Sends the device's token to the server, unless this was already done for the current user. Call this for
  // each new user.
  void UploadDeviceTokenToServer();

  static bool IsNotificationEnabled();
  static void SetNotificationEnabled(bool enabled);

  QString deviceToken;
  // Sent when there may be new notifications, so that listeners reload the list and the unread count.
  Event<> onNotificationsChanged;

 private:
  void Retry();
  bool isTokenUpdated_ = false;
  double retryAfter_ = 0;
  Frames::Id retry_ = 0;
};
