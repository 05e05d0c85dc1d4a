#pragma once
#include "api/models/request_body.h"

// An item sold for real money. `app_bundle` is its product ID in the platform's store.
struct IAPBundle {
  FIELD(QString, item_id)
  FIELD(QString, item_name)
  FIELD(double, price)
  FIELD(QString, app_bundle)
  FIELD(QString, product_type)
};

struct IAPReserveAttributes {
  FIELD(QString, item_id)
  FIELD(QString, item_type)  // "pack", "box", "coins", "deal" or "contest"
};
using IAPReserveBody = RequestBody<IAPReserveAttributes>;

struct IAPUnReserveAttributes {
  FIELD(QString, item_id)
  FIELD(QString, item_type)
  FIELD(QString, iap_error)
};
using IAPUnReserveBody = RequestBody<IAPUnReserveAttributes>;

struct PurchaseStatusData {
  FIELD(QString, error)
  FIELD(QString, response)
};
struct PurchaseStatusAttributes {
  FIELD(QString, order_id)
  FIELD(PurchaseStatusData, extra_data)
};
using PurchaseStatus = RequestBody<PurchaseStatusAttributes>;
