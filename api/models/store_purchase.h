#pragma once
#include "api/models/granted_pack.h"
#include "api/models/response.h"
#include "api/models/user.h"

// ---- The server's responses to purchases with coins

struct AchievementEvent {
  FIELD(int, xp)
  FIELD(int, coin)
};

struct PurchasePackData : FreePackModel {
  FIELD(AchievementEvent, achievement)
};

struct PackPurchaseResponse : BaseResponse {
  FIELD(PurchasePackData, data)
};

struct PurchaseBoxData {
  FIELD(std::vector<PackDetail>, pack_info)
};

// Sent if the server refuses to sell a box: how many of these boxes exist, and how many have been sold.
struct ErrorBoxObject {
  FIELD(int, box_created_count)
  FIELD(int, box_used_count)
  FIELD(int, box_sold_count)
};

struct BoxPurchaseResponse : BaseResponse {
  FIELD(PurchaseBoxData, data)
  FIELD(ErrorBoxObject, error_object)
};

// ---- The server's responses to purchases with real money

struct ReferralBonusData {
  FIELD(int, ben_coins)
};

struct PurchaseData {
  FIELD(QString, purchase_type)
  FIELD(QString, user_id)
  FIELD(ReferralBonusData, referralData)
};

struct PurchaseResponse : BaseResponse {
  FIELD(PurchaseData, data)
};

// The user's balances after claiming coins earned from offers and videos.
struct ClaimModel {
  FIELD(Score, score)
};
