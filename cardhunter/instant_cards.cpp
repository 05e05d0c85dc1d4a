#include "cardhunter/instant_cards.h"

#include <QtMath>
#include <algorithm>

#include "api/api_handler.h"
#include "cardhunter/maps.h"
#include "engine/frames.h"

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

void InstantCards::Step(double seconds, GeoPoint player, GeoPoint center) {
  player_ = player;
  if (!start_) start_ = player;
  sinceCheck_ += seconds;
  if (sinceCheck_ < 1) return;
  sinceCheck_ -= 1;
  CheckTimerAndDistance(center);
}

void InstantCards::CheckTimerAndDistance(GeoPoint center) {
  const double walked = Maps::Meters(*start_, player_);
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
    PlaceNewCards(cards);
  };
  APIHandler::GetInstance()->GetUserInstantCardVenu(float(center.latitude), float(center.longitude),
                                                    {this, answered});
}

void InstantCards::PlaceNewCards(const std::vector<CardHunterPoints>& cards) {
  // Possible positions: on three circles around the user, close enough to be seen in any direction. Each is
  // on a different side than the one before.
  std::vector<GeoPoint> places;
  for (const double meters : {52, 64, 76}) {
    for (double way = 70 + meters; way < 8 * 135; way += 135) {
      const double turn = qDegreesToRadians(way), degrees = meters / Maps::longitudeKm;
      places.push_back({player_.latitude + degrees * qCos(turn), player_.longitude + degrees * qSin(turn)});
    }
  }
  RestartWait();
  for (const CardHunterPoints& card : cards) {
    if (places.empty()) break;
    const auto place = std::ranges::min_element(places, {}, measureHiddenArea);
    cards_.push_back(card);
    cards_.back().geometry.coordinates = {place->latitude, place->longitude};
    places.erase(place);
    emit changed();  // creates the card's pin, which may hide the next card
  }
}

void InstantCards::DestroyInstantVenuCard(const QString& id) {
  Drop([&](const CardHunterPoints& card) { return card.id == id; });
}

void InstantCards::Drop(const std::function<bool(const CardHunterPoints&)>& isGone) {
  if (!std::erase_if(cards_, isGone)) return;
  if (cards_.empty()) RestartWait();
  emit changed();
}

void InstantCards::RestartWait() {
  waited_ = 0;
  start_ = player_;
}
