#pragma once
#include "api/record.h"

struct ReferralBonus {
  FIELD(int, ref_coins)  // coins for the user who sent the invitation
};

struct ReferralSettingsData {
  // the bonus is paid if the invited user's first purchase costs at least this much, in dollars
  FIELD(double, price_from)
  FIELD(std::vector<ReferralBonus>, bonus)
};

struct ReferralCode {
  FIELD(QString, user_id)
  FIELD(QString, referral_code)
};

struct AvatarDataResponseModel {
  FIELD(QString, updated_date_time)
  FIELD(QString, avatar_cloud_url)  // URL of a ZIP archive of avatars
  FIELD(QString, profile_bucket_cloud_url)
};

struct UserVIPResponseData {
  FIELD(qint64, expires_at)
};
