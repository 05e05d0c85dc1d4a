#include "cardhunter/instant_cards.h"

#include <QtMath>
#include <algorithm>

#include "api/api_handler.h"
#include "cardhunter/maps.h"
#include "engine/frames.h"

void InstantCards::OnMapShown() {
  const auto answered = [this](bool success, const CardhunterSettings& reply) {
    constexpr double kRetryDelay = 30;
    if (success && reply.data)
      settings_ = reply.data;
    else if (!settings_)
      Frames::After(this, kRetryDelay, [this] { OnMapShown(); });
  };
  APIHandler::GetInstance()->GetCardHunterSettings({this, answered});
}

void InstantCards::Step(double seconds, GeoPoint user, GeoPoint center) {
  user_ = user;
  if (!waitStartPosition_) waitStartPosition_ = user;
  sinceCheck_ += seconds;
  if (sinceCheck_ < 1) return;
  sinceCheck_ -= 1;
  CheckTimerAndDistance(center);
}

void InstantCards::CheckTimerAndDistance(GeoPoint center) {
  const double walked = Maps::Meters(*waitStartPosition_, user_);
  if (!cards_.empty()) {
    const qint64 now = APIHandler::GetCurrentTimeStamp();
    const bool isLeftBehind = walked > cards_.front().radius;
    RemoveIf(
        [=](const CardHunterPoints& card) { return isLeftBehind || card.evengt_end_time / 1000 <= now; });
    return;
  }
  if (!settings_ || isRequesting_) return;
  const bool isTime = secondsWaited_ >= settings_->instant_time_in_sec;
  if (!isTime) ++secondsWaited_;
  if (!isTime && walked < settings_->instant_radius_in_meters) return;
  isRequesting_ = true;
  const auto answered = [this](bool, const std::vector<CardHunterPoints>& cards) {
    isRequesting_ = false;
    PlaceNewCards(cards);
  };
  APIHandler::GetInstance()->GetUserInstantCardVenu(float(center.latitude), float(center.longitude),
                                                    {this, answered});
}

void InstantCards::PlaceNewCards(const std::vector<CardHunterPoints>& cards) {
  // Candidate positions on three circles around the user, small enough to fit on the screen. Consecutive
  // positions are 135 degrees apart, so that the cards don't end up side by side.
  std::vector<GeoPoint> positions;
  for (const double meters : {52, 64, 76}) {
    for (double angle = 70 + meters; angle < 8 * 135; angle += 135) {
      const double radians = qDegreesToRadians(angle), degrees = meters / Maps::longitudeKm;
      positions.push_back(
          {user_.latitude + degrees * qCos(radians), user_.longitude + degrees * qSin(radians)});
    }
  }
  RestartWait();
  for (const CardHunterPoints& card : cards) {
    if (positions.empty()) break;
    const auto position = std::ranges::min_element(positions, {}, measureHiddenArea);
    cards_.push_back(card);
    cards_.back().geometry.coordinates = {position->latitude, position->longitude};
    positions.erase(position);
    // creates the card's pin, so that measureHiddenArea() takes it into account for the next card
    emit changed();
  }
}

void InstantCards::DestroyInstantVenuCard(const QString& id) {
  RemoveIf([&](const CardHunterPoints& card) { return card.id == id; });
}

void InstantCards::RemoveIf(const std::function<bool(const CardHunterPoints&)>& isGone) {
  if (!std::erase_if(cards_, isGone)) return;
  if (cards_.empty()) RestartWait();
  emit changed();
}

void InstantCards::RestartWait() {
  secondsWaited_ = 0;
  waitStartPosition_ = user_;
}
