#include "shell/notification_manager.h"

#include <QFile>

#include "api/api_handler.h"
#include "api/me.h"
#include "api/models/user.h"
#include "engine/preferences.h"
#include "engine/stage.h"
#include "shell/analytics_manager.h"
#include "shell/deep_link_manager.h"
#include "shell/game_manager.h"
#include "shell/push_service.h"

static NotificationManager* theNotifications = nullptr;
static constexpr double kFirstRetry = 30, kMaxRetry = 3600;

// A push notification can open a screen only after the user's record has loaded and the first scene is open.
static bool CanOpenPush() { return GameManager::GetInstance()->deepLinkManager->IsInitialized && MyRecord(); }

NotificationManager::NotificationManager(QObject* parent) : QObject(parent) {
  theNotifications = this;
  PushService::onNotification.Listen(
      {this, [this](const QString& data) { onRemoteNotificationReceived(data); }});
  Stage* stage = Stage::Get();
  stage->onPause.Listen({this, [] { GameManager::GetInstance()->SetPayLoadData({}); }});
  const auto resumed = [this] {
    DidLaunchedFromRemoteNotification();
    if (CanOpenPush()) GameManager::GetInstance()->GameFinishLoading();
  };
  stage->onResume.Listen({this, resumed});
}

NotificationManager* NotificationManager::Instance() { return theNotifications; }

void NotificationManager::RegisterDeviceForPushNotifications() {
  if (deviceToken.isEmpty()) onTokenRefresh(PushService::GetToken());
}

void NotificationManager::DidLaunchedFromRemoteNotification() {
  const QString payload = PushService::TakeTapped();
  if (payload.isEmpty()) return;
  AnalyticsManager::SendPushPayload(payload);
  GameManager::GetInstance()->SetPayLoadData(payload);
}

void NotificationManager::onTokenRefresh(const QString& token) {
  if (token.isEmpty()) return;
  deviceToken = token;
  UploadDeviceTokenToServer();
}

void NotificationManager::onRemoteNotificationReceived(const QString& notificationData) {
  const Json notification = Json::parse(notificationData.toStdString(), nullptr, false);
  if (notification.is_discarded()) return;
  const auto payloadField =
      notification.is_object() ? notification.find(PushService::kPayloadKey) : notification.end();
  const QString payload = payloadField != notification.end() ? JsonText(*payloadField) : notificationData;
  AnalyticsManager::SendPushPayload(payload);
  if (CanOpenPush()) GameManager::GetInstance()->deepLinkManager->LoadPayLoadData(payload, {}, false);
}

void NotificationManager::UploadDeviceTokenToServer() {
  const UserDetailsResponseModel& user = Me();
  if (isTokenUpdated_ || Frames::IsRunning(retry_) || user.source.isEmpty()) return;
  if (deviceToken.isEmpty()) deviceToken = PushService::GetToken();
  if (deviceToken.isEmpty() || !QFile::exists(AppConfig::Instance().TokenPath())) return;
  isTokenUpdated_ = true;
  const auto answered = [this](bool success) {
    if (!success) return Retry();
    auto& record = MyRecord();
    if (!record) return;
    // Add the push token to the local copy of the user's record, which was loaded before the server received
    // the token.
    if (!record->device) record->device.emplace();
    record->device->device_token = deviceToken;
    onNotificationsChanged();  // notifications can be loaded only once the user's record has a push token
  };
  APIHandler::GetInstance()->UploadDeviceToken(user.source, deviceToken, {this, answered});
}

void NotificationManager::Retry() {
  isTokenUpdated_ = false;
  retryAfter_ = retryAfter_ == 0 ? kFirstRetry : qMin(retryAfter_ * 2, kMaxRetry);
  retry_ = Frames::After(this, retryAfter_, [this] { UploadDeviceTokenToServer(); });
}

void NotificationManager::OnLogout() {
  deviceToken.clear();
  isTokenUpdated_ = false;
  retryAfter_ = 0;
  Frames::Stop(retry_);
}

bool NotificationManager::IsNotificationEnabled() { return Preferences::Int("IsNotificationEnabled") == 1; }

void NotificationManager::SetNotificationEnabled(bool enabled) {
  Preferences::Set("IsNotificationEnabled", int(enabled));
  if (!enabled) Preferences::Set("Barrier", Preferences::Int("Barrier", 1) + 1);
}
