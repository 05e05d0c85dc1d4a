#pragma once
#include "api/models/request_body.h"

// Covers are used to catch cards: a sleeve for a base card, a hard cover for an insert.
enum class CoverType { baseCove, insertCover, none };

struct CoverAttributes {
  FIELD(int, i_cvrs)
  FIELD(int, b_cvrs)
};

struct CoverBody : RequestBody<CoverAttributes> {};

struct Combo : CoverAttributes {};
struct ClaimCoverResponseData : CoverAttributes {};

// A bundle of covers in the store.
struct ComboDetail {
  FIELD(QString, _id)
  FIELD(QString, nm)
  FIELD(QString, desc)
  FIELD(QString, a_img)
  FIELD(int, price_type)  // always 1 (coins)
  FIELD(int, price)
  FIELD(int, coins)
  FIELD(int, b_cvrs)
  FIELD(int, i_cvrs)

  static CoverType GetCoverType(const QString& name);
};

struct PurchaseCoverAttributes {
  FIELD(QString, item_id)
  FIELD(QString, type, "combo")
  FIELD(QString, purchase_type, "coins")
  FIELD(int, quantity)
};

struct PurchaseCoverBody : RequestBody<PurchaseCoverAttributes> {};
