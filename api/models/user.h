#pragma once
#include "api/record.h"

// Values of `source`: how an account signs in.
struct SourceTypes {
  static constexpr QLatin1String EMAIL_SOURCE{"Email"};
  static constexpr QLatin1String SOCIAL_SOURCE{"Social"};
  static constexpr QLatin1String GUEST_SOURCE{"Guest"};
};

// Values of `type`.
struct UserTypes {
  static constexpr QLatin1String USER_TYPE{"USER"};
  static constexpr QLatin1String GUEST_TYPE{"GUEST"};
  static constexpr QLatin1String VIP_TYPE{"VIP"};
};

// The device on which the server reaches the user.
struct Device {
  FIELD(QString, os_type)
  FIELD(QString, appVersion)
  FIELD(QString, os_version)
  FIELD(QString, _id)
  FIELD(QString, device_token)  // for pushes
};

struct Score {
  FIELD(int, level)
  FIELD(int, xp_points)
  FIELD(int, coins)
  FIELD(int, cards)
  FIELD(int, packs)
  FIELD(int, box)
  FIELD(int, trades)
  FIELD(int, offer_wall_balence)  // earned on the offerwall and not yet claimed
  FIELD(QString, _id)
};

struct AuctionBaseData {
  FIELD(int, feature_fees)
  FIELD(int, listing_fees)
  FIELD(int, deduction_per)      // the percentage of a sale that the house keeps
  FIELD(int, no_bid_refund_per)  // the percentage of the fees returned when nobody bids
  FIELD(int, per_day_limit)
  FIELD(int, todays_count)
};

// As much as others need to know: a bidder, a chat partner, an opponent.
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
  FIELD(int, videoAd_balence)  // coins earned with videos and not yet claimed
  FIELD(QString, created_date_time)
  FIELD(int, relation)  // 0 none, 1 friends, 2 follows us, 3 is followed by us, 4 blocked
  FIELD(int, on_boarding_v2)
  FIELD(int, on_boarding_step_count_v2)
  FIELD(QString, source)
  FIELD(std::vector<int>, modules_claimed)
  FIELD(QString, kcolco6)  // the session token of a linked guest account: never to be logged
  FIELD(qint64, pft)       // when the free battle pack's period began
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
  FIELD(QStringList, joined_guests)  // who played as a guest and then joined this account, by user_id

  bool isSubScrollTutorialDone = true;  // set by the collection screens

  QString UserName() const { return first_name + " " + last_name; }
};
