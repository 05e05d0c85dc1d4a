#pragma once
#include "api/record.h"

// Values of UserDetailsResponseModel::source, which says how the user signs in.
struct SourceTypes {
  static constexpr QLatin1String EMAIL_SOURCE{"Email"};
  static constexpr QLatin1String SOCIAL_SOURCE{"Social"};
  static constexpr QLatin1String GUEST_SOURCE{"Guest"};
};

// Values of UserDetailsResponseModel::type.
struct UserTypes {
  static constexpr QLatin1String USER_TYPE{"USER"};
  static constexpr QLatin1String GUEST_TYPE{"GUEST"};
  static constexpr QLatin1String VIP_TYPE{"VIP"};
};

// The device that receives the user's push notifications.
struct Device {
  FIELD(QString, os_type)
  FIELD(QString, appVersion)
  FIELD(QString, os_version)
  FIELD(QString, _id)
  FIELD(QString, device_token)  // for push notifications
};

struct Score {
  FIELD(int, level)
  FIELD(int, xp_points)
  FIELD(int, coins)
  FIELD(int, cards)
  FIELD(int, packs)
  FIELD(int, box)
  FIELD(int, trades)
  FIELD(int, offer_wall_balence)  // coins earned from offers, but not claimed yet
  FIELD(QString, _id)
};

struct AuctionBaseData {
  FIELD(int, feature_fees)
  FIELD(int, listing_fees)
  FIELD(int, deduction_per)      // fee deducted from the sale price, in percent
  FIELD(int, no_bid_refund_per)  // percentage of the listing fee refunded if nobody bids
  FIELD(int, per_day_limit)
  FIELD(int, todays_count)
};

// The public details of a user, such as a bidder, a chat partner or an opponent.
struct BaseUserDetails {
  FIELD(QString, user_id)
  FIELD(QString, nick_name)
  FIELD(QString, profile_picture)
};

struct UserDetailsResponseModel : BaseUserDetails {
  FIELD(QString, _id)
  FIELD(QString, first_name)
  FIELD(QString, last_name)
  FIELD(int, phone)
  FIELD(QString, email_id)
  FIELD(QString, status)
  FIELD(QString, type)
  FIELD(int, friends)
  FIELD(int, followers)
  FIELD(int, following)
  FIELD(QString, fav_team)
  FIELD(QString, team_id)
  FIELD(Score, score)
  FIELD(int, videoAd_balence)  // coins earned from videos, but not claimed yet
  FIELD(QString, created_date_time)
  // 0 = none, 1 = friends, 2 = follows the current user, 3 = followed by the current user, 4 = blocked
  FIELD(int, relation)
  FIELD(int, on_boarding_v2)
  FIELD(int, on_boarding_step_count_v2)
  FIELD(QString, source)
  FIELD(std::vector<int>, modules_claimed)
  FIELD(QString, kcolco6)  // session token of a linked guest account; never log it
  FIELD(qint64, pft)       // when the next free battle pack is available, in seconds since 1970
  FIELD(int, reg_coins)
  FIELD(int, is_chat_blocked)
  FIELD(qint64, inv_cards_updated)
  FIELD(QString, referred_user)
  FIELD(int, badge_count)
  FIELD(int, played_hot_shot)
  FIELD(QString, referral_code)
  FIELD(std::optional<Device>, device)
  FIELD(int, is_pack_battle)
  FIELD(AuctionBaseData, auctionBaseData)
  FIELD(QStringList, joined_guests)  // IDs of guest accounts that were merged into this account

  bool isSubScrollTutorialDone = true;

  QString UserName() const { return first_name + " " + last_name; }
  // Returns whether the user has finished or skipped the home screen's tour for new users.
  bool HasFinishedTour() const { return on_boarding_v2 != 0; }
  // Returns whether the user has an email address to sign in with. They are still a guest until they sign in.
  bool HasSignedUp() const { return !email_id.isEmpty(); }
};
