#pragma once
#include "api/models/in_app_purchase.h"
#include "api/server_calls.h"

// The server's side of purchases with real money.
class PurchaseCalls : protected ServerCalls {
 public:
  void GetAllIAPItems(Callback<bool, const std::vector<IAPBundle>&> callback);

  // Holds an item while the user pays for it, and lets go of it.
  void IAPReserve(const IAPReserveBody& body, Callback<bool, bool> callback);
  void IAPUnReserve(const IAPUnReserveBody& body);
  void SendPurchaseStatus(const QString& orderId, const QString& result, const QString& error,
                          Callback<bool> arrived = {});

  // The server checks the store's receipt and hands out the goods. Answers with the reply's status (0: none
  // that can be read), its whole text after a success, and whether none came; a server that is in trouble or
  // busy counts as silent. Quiet where nobody waits for it.
  using Validated = Callback<int, const QString&, bool>;
  void PurchaseWithIAP(const QByteArray& receipt, Validated callback, bool isQuiet = false);
  void ContestPayment(const QByteArray& receipt, const QString& seasonId, Validated callback,
                      bool isQuiet = false);
};
