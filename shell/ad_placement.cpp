#include "shell/ad_placement.h"

#include <QUuid>

#include "api/app_config.h"
#include "api/json.h"
#include "api/models/response.h"
#include "api/receipt.h"
#include "api/settings.h"
#include "engine/markup.h"
#include "engine/web.h"

namespace {

constexpr double kRetryDelay = 30;  // in seconds

QString Service() { return AppConfig::FillPlaceholders(Settings::ServiceUrl("Ads")); }

}  // namespace

void AdPlacement::SetUser(const QString& user) {
  if (user == user_) return;
  user_ = user;
  RequestContent();
}

void AdPlacement::RequestContent(Callback<bool> answered) {
  ad_.reset();
  Frames::Stop(retry_);
  ++request_;
  if (user_.isEmpty()) return;
  const auto loaded = [=, self = QPointer(this), request = request_](const WebReply& reply) {
    if (!self || request != self->request_) return;
    const auto content = FromJson<DataResponse<Ad>>(reply.body);
    if (content && content->status == 200) self->ad_ = content->data;
    self->isUsedUp_ = content && content->status == 404;
    if (!self->ad_) self->retry_ = Frames::After(self, kRetryDelay, [self] { self->RequestContent(); });
    answered(self->ad_.has_value());
  };
  Web::Send({.url = Service() + '/' + name_ + "?user=" + user_}, loaded);
}

void AdPlacement::ShowContent() {
  const Ad ad = *std::exchange(ad_, {});
  auto* view = PopUpView::Open<AdView>("Prefabs/Ads/AdView");
  if (!view) return RequestContent();
  view->earned.Listen({this, [=, this] { OnAdFinished(ad); }});
  view->closed.Listen({this, [this] { RequestContent(); }});
  view->Show(ad);
}

void AdPlacement::OnAdFinished(const Ad& ad) {
  const Json proof = {{"orderId", QUuid::createUuid().toString(QUuid::WithoutBraces).toStdString()},
                      {"productId", ad.id.toStdString()},
                      {"accountId", user_.toStdString()}};
  const QByteArray signature = SignReceipt(JsonText(proof), Settings::AppSecret());
  ReportReward(JsonText(Json{{"data", proof}, {"signature", signature.toStdString()}}));
  OnEarned();
}

// Reports an earned reward to the game server. Retries until the server has received it.
void AdPlacement::ReportReward(const QByteArray& proof) {
  const auto answered = [=, self = QPointer(this)](const WebReply& reply) {
    if (self && (!reply.arrived || reply.status >= 500))
      Frames::After(self, kRetryDelay, [=] { self->ReportReward(proof); });
  };
  Web::Send({.verb = "POST",
             .url = Service(),
             .headers = {{"Content-Type", "application/json"}},
             .body = proof,
             .changes = true},
            answered);
}

void AdView::Show(const Ad& ad) {
  name_ = Markup::Escape(ad.name);
  text_ = Markup::Escape(ad.text);
  coins_ = ad.coins;
  isVideo_ = ad.seconds > 0;
  emit changed();
  if (isVideo_)
    playback_ = Frames::EveryFrame(this, [this, length = ad.seconds](double seconds) {
      progress_ = qMin(1.0, progress_ + seconds / length);
      emit changed();
      if (progress_ < 1) return;
      Frames::Stop(playback_);
      Finish();
    });
}

void AdView::Finish() {
  if (std::exchange(isEarned_, true)) return;
  emit changed();
  earned();
}
