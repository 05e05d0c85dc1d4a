#include "shell/analytics_manager.h"

#include <QJsonDocument>
#include <QJsonObject>

#include "api/device_info.h"
#include "api/models/user.h"
#include "engine/preferences.h"
#include "shell/engagement_service.h"
#include "shell/notification_manager.h"

void AnalyticsManager::FireAnalyticsEvent(const QString& name, const QVariantMap& parameters) {
  EngagementService::Send("event", name.trimmed(), parameters);
}

void AnalyticsManager::FirePage(const QString& name, const QString& subCollectionName) {
  QVariantMap details;
  if (!subCollectionName.isEmpty()) details["SubCollectionName"] = subCollectionName;
  EngagementService::Send("page", name, details);
}

void AnalyticsManager::FireActivity(const QString& tag) { EngagementService::Send("activity", tag); }

void AnalyticsManager::FireUserInfo(const UserDetailsResponseModel& user, const QString& pushToken,
                                    bool isVip, bool isRegisteredUser, bool isLogout) {
  EngagementService::Send("user", "info",
                          {{"appuID", isRegisteredUser && !isLogout ? user.user_id : QString()},
                           {"email", user.email_id},
                           {"lastName", user.last_name},
                           {"firstName", user.first_name},
                           {"userName", user.nick_name},
                           {"token", pushToken},
                           {"favoriteTeam", user.fav_team},
                           {"level", user.score.level},
                           {"cardsCount", user.score.cards},
                           {"tradesCount", user.score.trades},
                           {"friendsCount", user.friends},
                           {"followersCount", user.followers},
                           {"followingCount", user.following},
                           {"coins", user.score.coins},
                           {"userType", user.status},
                           {"isVip", isVip ? "YES" : "NO"},
                           {"currentXp", user.score.xp_points},
                           {"teamId", user.team_id},
                           {"isGuestUser", isRegisteredUser ? "NO" : "YES"},
                           {"app_version", DeviceInfo::AppVersion()},
                           {"soundEnabled", Preferences::Int("Sound") == 1 ? "On" : "Off"},
                           {"notificationStatus", NotificationManager::IsNotificationEnabled()},
                           {"Referrer", user.referred_user}});
}

void AnalyticsManager::FireUserBattlePackInfo(int rank, int won, int lost) {
  EngagementService::Send(
      "user", "battles",
      {{"PackWar_Rank", rank}, {"PackWar_BattlesWon", won}, {"PackWar_BattlesLost", lost}});
}

void AnalyticsManager::FireUserSettingsInfo(bool soundStatus) {
  EngagementService::Send("user", "settings", {{"soundStatus", soundStatus}});
}

void AnalyticsManager::FireUserChatInfo(const QString& forum, const QString& privately) {
  EngagementService::Send("user", "chat",
                          {{"participationInForumchat", forum}, {"participationInPrivatechat", privately}});
}

void AnalyticsManager::FireUserSeasonalPosition(int position) {
  EngagementService::Send("user", "season", {{"seasonalPosition", position}});
}

void AnalyticsManager::SendPushPayload(const QString& payload) {
  EngagementService::Send("push", "payload",
                          QJsonDocument::fromJson(payload.toUtf8()).object().toVariantMap());
}
