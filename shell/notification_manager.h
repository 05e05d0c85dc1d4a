#pragma once
#include <QObject>

#include "engine/callback.h"
#include "engine/frames.h"

// The device's end of push notifications: its token goes to the server once for each user, and what a push
// brings goes to its screen.
class NotificationManager : public QObject {
 public:
  explicit NotificationManager(QObject* parent);
  static NotificationManager* Instance();

  void RegisterDeviceForPushNotifications();
  // Takes the push, if there was one, whose tap started the app or brought it back.
  void DidLaunchedFromRemoteNotification();
  void onTokenRefresh(const QString& token);
  void onRemoteNotificationReceived(const QString& notificationData);
  // The next user gets pushes of his own.
  void OnLogout();
  // To be called when there is a new user: sends the token if that is still to be done.
  void UploadDeviceTokenToServer();

  static bool IsNotificationEnabled();
  static void SetNotificationEnabled(bool enabled);

  QString deviceToken;
  // What is known of his notifications may be old: they are fetched and counted anew.
  Event<> onNews;

 private:
  void Retry();
  bool isTokenUpdated_ = false;
  double retryAfter_ = 0;
  Frames::Id retry_ = 0;
};
