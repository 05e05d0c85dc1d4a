#pragma once
#include <QObject>

#include "engine/callback.h"
#include "engine/frames.h"

// Handles push notifications on this device. Registers the device's token with the server once for each user,
// and opens the screen that a notification links to.
class NotificationManager : public QObject {
 public:
  explicit NotificationManager(QObject* parent);
  static NotificationManager* Instance();

  void RegisterDeviceForPushNotifications();
  // If the user launched or resumed the app by tapping a push notification, stores its payload, so that
  // GameManager can open the screen it links to.
  void DidLaunchedFromRemoteNotification();
  void onTokenRefresh(const QString& token);
  void onRemoteNotificationReceived(const QString& notificationData);
  // Clears the token, so that the device is registered again for the next user.
  void OnLogout();
  // Sends the device's token to the server, unless that was already done for the current user. Call this
  // whenever the user's profile data has loaded.
  void UploadDeviceTokenToServer();

  static bool IsNotificationEnabled();
  static void SetNotificationEnabled(bool enabled);

  QString deviceToken;
  // Emitted when there may be new notifications, so that listeners reload the list and the unread count.
  Event<> onNotificationsChanged;
  Event<> onNewNotification;  // the user has more unread notifications than before

 private:
  void Retry();
  bool isTokenUpdated_ = false;
  double retryAfter_ = 0;
  Frames::Id retry_ = 0;
};
