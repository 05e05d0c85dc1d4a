#pragma once
#include <QVariantMap>

struct UserDetailsResponseModel;

// Reports user activity to the engagement service:
//   AnalyticsManager::FireAnalyticsEvent("SpinWheel", {{"WheelType", "VIP"}});
class AnalyticsManager {
 public:
  static void FireAnalyticsEvent(const QString& name, const QVariantMap& parameters = {});
  static void FirePage(const QString& name, const QString& subCollectionName = {});
  // Reports that a screen is open, so that the engagement service can show a campaign there.
  static void FireActivity(const QString& tag);

  static void FireUserInfo(const UserDetailsResponseModel& user, const QString& pushToken, bool isVip,
                           bool isRegisteredUser, bool isLogout);
  static void FireUserBattlePackInfo(int rank, int won, int lost);
  static void FireUserSettingsInfo(bool soundStatus);
  static void FireUserChatInfo(const QString& forum, const QString& privately);
  static void FireUserSeasonalPosition(int position);
  static void SendPushPayload(const QString& payload);
};
