/*
 * Handles the server's side of a purchase: loading the items, reserving one, reporting the
 * payment's outcome and submitting the receipt. Reserving, cancelling and reporting use the same
 * address and differ in verb and body. Both receipt calls share the helpers below, so they
 * classify server trouble in the same way for the callback and for alerts.
 */
#include "api/calls/purchase_calls.h"

namespace {

// Returns true if the server is overloaded or has an internal error, which means that the receipt hasn't been
// checked.
bool IsBusy(int status) { return status >= 500 || status == 408 || status == 429; }

auto PassResult(const PurchaseCalls::Validated& callback) {
  return [callback](auto& reply) {
    // A failure with status 503 becomes (0, empty text, true), so the caller can treat the receipt
    // as unchecked. A refusal with status 402 becomes (402, empty text, false).
    const bool hasTimedOut = reply.timedOut || IsBusy(reply.status);
    callback(hasTimedOut ? 0 : reply.status, reply.success ? QString::fromUtf8(reply.text) : QString(),
             hasTimedOut);
  };
}

auto Alerts(bool isQuiet) {
  // A busy server raises no alert even if `isQuiet` is false, and the callback learns of it as a
  // timeout.
  return [isQuiet](int status) { return !isQuiet && !IsBusy(status); };
}

}  // namespace

void PurchaseCalls::GetAllIAPItems(Callback<bool, const std::vector<IAPBundle>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/v3/appBundle").NeverSetsClock().Answer(callback);
}

void PurchaseCalls::IAPReserve(const IAPReserveBody& body, Callback<bool, bool> callback) {
  Post(Config().remoteConfigURLForIAPReserve).Body(body).Answer(callback);
}

void PurchaseCalls::IAPUnReserve(const IAPUnReserveBody& body) {
  Delete(Config().remoteConfigURLForIAPReserve).Body(body).Send();
}

void PurchaseCalls::SendPurchaseStatus(const QString& orderId, const QString& result, const QString& error,
                                       Callback<bool> callback) {
  PurchaseStatus status;
  status.attributes.order_id = orderId;
  // The error comes first, the reverse of the parameters' order. Empty values are replaced by
  // fixed texts.
  status.attributes.extra_data = {error.isEmpty() ? "no error" : error,
                                  result.isEmpty() ? "no response" : result};
  Put(Config().remoteConfigURLForIAPReserve).Body(status).NeverSetsClock().WithoutAlerts().Answer(callback);
}

void PurchaseCalls::PurchaseWithIAP(const QByteArray& receipt, Validated callback, bool isQuiet) {
  Post(Config().remoteConfigURLForIAPPurchase, "/purchase")
      .Text(receipt)
      .AlertsFor(Alerts(isQuiet))
      .Answer<BaseResponse>(PassResult(callback));
}

void PurchaseCalls::ContestPayment(const QByteArray& receipt, const QString& seasonId, Validated callback,
                                   bool isQuiet) {
  Put(Config().remoteContestsDataURL, "/season/{}/iap", seasonId)
      .Text(receipt)
      .AlertsFor(Alerts(isQuiet))
      .NeverSetsClock()
      .Answer<BaseResponse>(PassResult(callback));
}
