#include "cardhunter/instant_cards.h"

#include "api/api_handler.h"
#include "cardhunter/maps.h"
#include "engine/frames.h"
#include "shell/ui/utils.h"

void InstantCards::OnMapShown() {
  const auto answered = [this](bool success, const CardhunterSettings& reply) {
    constexpr double kPause = 30;
    if (success && reply.data)
      settings_ = reply.data;
    else if (!settings_)
      Frames::After(this, kPause, [this] { OnMapShown(); });
  };
  APIHandler::GetInstance()->GetCardHunterSettings({this, answered});
}

void InstantCards::Step(double seconds, Place player, Place centre) {
  player_ = player;
  if (!start_) start_ = player;
  sinceCheck_ += seconds;
  if (sinceCheck_ < 1) return;
  sinceCheck_ -= 1;
  CheckTimerAndDistance(centre);
}

void InstantCards::CheckTimerAndDistance(Place centre) {
  const double walked = Utils::getDistanceFromLatLonInMetres(
      float(start_->latitude), float(start_->longitude), float(player_.latitude), float(player_.longitude));
  if (!cards_.empty()) {
    const qint64 now = APIHandler::GetCurrentTimeStamp();
    const bool isLeftBehind = walked > cards_.front().radius;
    Drop([=](const CardHunterPoints& card) { return isLeftBehind || card.evengt_end_time / 1000 <= now; });
    return;
  }
  if (!settings_ || isAsking_) return;
  const bool isTime = waited_ >= settings_->instant_time_in_sec;
  if (!isTime) ++waited_;
  if (!isTime && walked < settings_->instant_radius_in_meters) return;
  isAsking_ = true;
  const auto answered = [this](bool, const std::vector<CardHunterPoints>& cards) {
    isAsking_ = false;
    Lay(cards);
  };
  APIHandler::GetInstance()->GetUserInstantCardVenu(float(centre.latitude), float(centre.longitude),
                                                    {this, answered});
}

void InstantCards::Lay(std::vector<CardHunterPoints> cards) {
  // Metres to the east and north of him: near enough to be seen whichever way he looks.
  static constexpr std::pair<double, double> places[] = {{50, 16}, {26, -44}, {-48, -26}, {-34, 40}, {8, 56}};
  cards.resize(std::min(cards.size(), std::size(places)));
  for (size_t i = 0; i < cards.size(); ++i) {
    const auto [east, north] = places[i];
    cards[i].geometry.coordinates = {player_.latitude + north / Maps::longitudeKm,
                                     player_.longitude + east / Maps::longitudeKm};
  }
  cards_ = std::move(cards);
  CountAnew();
  emit changed();
}

void InstantCards::DestroyInstantVenuCard(const QString& id) {
  Drop([&](const CardHunterPoints& card) { return card.id == id; });
}

void InstantCards::Drop(const std::function<bool(const CardHunterPoints&)>& isGone) {
  if (!std::erase_if(cards_, isGone)) return;
  if (cards_.empty()) CountAnew();
  emit changed();
}

void InstantCards::CountAnew() {
  waited_ = 0;
  start_ = player_;
}
