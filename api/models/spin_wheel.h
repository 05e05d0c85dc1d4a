#pragma once
#include "api/models/granted_pack.h"
#include "api/models/request_body.h"
#include "api/models/reward.h"

struct UserSpinInfo {
  FIELD(int, available_spins)
  FIELD(qint64, next_spin_time)
};

struct RewardRes {
  FIELD(std::vector<PacksList>, pack)
};

// A segment of the prize wheel. If the prize is a card, the inherited fields describe it.
struct WheelRewardsData : Card {
  FIELD(int, section_no)
  FIELD(QString, pack_display_name)
  FIELD(qint64, next_spin_time)
  FIELD(int, value)
  FIELD(QString, type)
  FIELD(int, count)
  FIELD(int, is_special_rew)
  FIELD(RewardRes, reward_res)

  CommonRewardType RewardType() const { return RewardTypeOf(type, CommonRewardType::Fumble); }
};

struct Spins {
  FIELD(QString, spin_wheel_id)
  FIELD(int, vip)
  FIELD(std::vector<WheelRewardsData>, spin_wheel_data)
};

struct WheelsData {
  FIELD(Spins, regular)
  FIELD(Spins, vip)
  FIELD(UserSpinInfo, userSpinInfo)
  FIELD(int, buy_price)
  FIELD(int, no_of_spins)
};

struct ClaimSpinAttributes {
  FIELD(int, section_no)
  FIELD(int, vip)
  FIELD(QString, spin_wheel_id)
};

struct ClaimSpinRewardBody : RequestBody<ClaimSpinAttributes> {};

struct PurchaseSpinBodyAttributes {
  FIELD(QString, spin_wheel_id)
};

struct PurchaseSpinBody : RequestBody<PurchaseSpinBodyAttributes> {};
