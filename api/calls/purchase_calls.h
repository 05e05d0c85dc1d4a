#pragma once
#include "api/models/in_app_purchase.h"
#include "api/server_calls.h"

// Calls for purchases with real money. The payment itself is made in the platform's store.
class PurchaseCalls : protected ServerCalls {
 public:
  void GetAllIAPItems(Callback<bool, const std::vector<IAPBundle>&> callback);

  // IAPReserve() reserves an item while the user pays for it. IAPUnReserve() cancels the reservation.
  void IAPReserve(const IAPReserveBody& body, Callback<bool, bool> callback);
  void IAPUnReserve(const IAPUnReserveBody& body);
  void SendPurchaseStatus(const QString& orderId, const QString& result, const QString& error,
                          Callback<bool> callback = {});

  // PurchaseWithIAP() and ContestPayment() send a receipt from the platform's store to the server, which
  // checks it and delivers the items. The callback gets the reply's status (0 if there was no reply), the raw
  // reply if the call succeeded, and whether the call timed out. An overloaded or failing server counts as a
  // timeout. Set `isQuiet` to suppress error alerts if the user isn't waiting for the result.
  using Validated = Callback<int, const QString&, bool>;
  void PurchaseWithIAP(const QByteArray& receipt, Validated callback, bool isQuiet = false);
  void ContestPayment(const QByteArray& receipt, const QString& seasonId, Validated callback,
                      bool isQuiet = false);
};
