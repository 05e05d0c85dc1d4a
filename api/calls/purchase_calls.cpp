#include "api/calls/purchase_calls.h"

namespace {

auto Pass(const PurchaseCalls::Validated& callback) {
  return [callback](auto& reply) {
    callback(reply.timedOut ? 0 : reply.status, reply.success ? QString::fromUtf8(reply.text) : QString(),
             reply.timedOut);
  };
}

}  // namespace

void PurchaseCalls::GetAllIAPItems(Callback<bool, const std::vector<IAPBundle>&> callback) {
  Get(Config().remoteConfigURLForStaging, "/v3/appBundle").KeepsClock().Answer(callback);
}

void PurchaseCalls::IAPReserve(const IAPReserveBody& body, Callback<bool, bool> callback) {
  Post(Config().remoteConfigURLForIAPReserve).Body(body).Answer(callback);
}

void PurchaseCalls::IAPUnReserve(const IAPUnReserveBody& body) {
  Delete(Config().remoteConfigURLForIAPReserve).Body(body).Send();
}

void PurchaseCalls::SendPurchaseStatus(const QString& orderId, const QString& result, const QString& error) {
  PurchaseStatus status;
  status.attributes.order_id = orderId;
  status.attributes.extra_data = {error.isEmpty() ? "no error" : error,
                                  result.isEmpty() ? "no response" : result};
  Put(Config().remoteConfigURLForIAPReserve).Body(status).Send();
}

void PurchaseCalls::PurchaseWithIAP(const QByteArray& receipt, Validated callback, bool isQuiet) {
  Post(Config().remoteConfigURLForIAPPurchase, "/purchase")
      .Text(receipt)
      .AlertsFor([=](int) { return !isQuiet; })
      .Answer<BaseResponse>(Pass(callback));
}

void PurchaseCalls::ContestPayment(const QByteArray& receipt, const QString& seasonId, Validated callback,
                                   bool isQuiet) {
  Put(Config().remoteContestsDataURL, "/season/{}/iap", seasonId)
      .Text(receipt)
      .AlertsFor([=](int) { return !isQuiet; })
      .KeepsClock()
      .Answer<BaseResponse>(Pass(callback));
}
