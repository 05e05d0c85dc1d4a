/*
 * Loads and updates notifications and sends the device's push token to the server. Both loading
 * calls first check the current user's stored token and give up without a request if it is
 * missing. The two updating calls don't check it.
 */
#include "api/calls/notification_calls.h"

#include "api/me.h"
#include "api/models/notification.h"

// The device can be null, so it is tested before its token is read. An empty token counts as none.
static bool HasPushToken() { return Me().device && !Me().device->device_token.isEmpty(); }

void NotificationCalls::GetNotificationsCount(const QString& userId, Callback<bool, int> callback) {
  // Runs the callback before this method returns, so callers must be ready for an immediate
  // answer.
  if (!HasPushToken()) return callback(false, 0);
  Get(Config().remoteNotificationURL, "vornic/notification/{}/count", userId)
      .NeverSetsClock()
      .WithoutAlerts()  // called regularly in the background, so a failure shouldn't interrupt the user
      .Answer(callback);
}

void NotificationCalls::GetAllUnreadNotifications(const QString& userId, int pageNo,
                                                  Callback<bool, const std::vector<Notification>&> callback) {
  if (!HasPushToken()) return callback(false, {});
  Get(Config().remoteNotificationURL, "vornic_quarv/notification/{}/page/{}/limit/49", userId, pageNo)
      .WithoutAlertFor(400)
      .Answer(callback);
}

void NotificationCalls::UploadDeviceToken(const QString& source, const QString& deviceToken,
                                          Callback<bool> callback) {
  // The attributes travel as JSON text inside a single form field, not as separate fields.
  const Json attributes{{"source", source}, {"device_token", deviceToken}};
  Put(Config().remoteConfigURLForUser, "/v5/user")
      .Form({{"attributes", JsonText(attributes)}})
      .WithoutAlerts()
      .Answer(callback);
}

void NotificationCalls::UpdateNotificationDetails(const QString& notificationId, const QString& userId,
                                                  Callback<bool> callback) {
  NotificationBody body;
  body.notification_id = notificationId;
  body.user_id = userId;
  Put(Config().remoteNotificationURL, "vornic/notification/update")
      .Body(body)
      .WithoutAlertFor(400)
      .Answer(callback);
}
