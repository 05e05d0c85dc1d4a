#include "cardhunter/maps.h"

#include "api/api_handler.h"
#include "cardhunter/ar_view_controller.h"
#include "shell/waiting.h"

QVector3D Maps::GetPixelPostionFromLatLng(Place place) const {
  const double scale = longitudeKm / metersPerPixel;
  return {float((place.longitude - centre_.longitude) * scale), 0,
          float((centre_.latitude - place.latitude) * scale)};
}

void Maps::OnActivated() {
  if (Location::GetState() == Location::State::Off) {
    Location::Start();
    centre_ = Location::Last();
  }
  beat_ = Frames::Each(this, [this](double seconds) { Pass(seconds); });
}

void Maps::OnDeactivated() { Frames::Stop(beat_); }

void Maps::Pass(double seconds) {
  camera->SetTarget(GetPixelPostionFromLatLng(Current()), Location::Heading());
  camera->Step(seconds);
  lens_ = camera->GetLens();
  emit moved();
}

QPointF Maps::Player() const {
  const auto seen = GetLens().See(GetPixelPostionFromLatLng(Current()));
  return seen ? seen->place : QPointF();
}

void Maps::LockCard(const CardHunterPoints& point) {
  const auto answered = [point](bool success, const Card& card, bool) {
    CardHunterController* hunter = CardHunterController::Get();
    if (!success || !hunter) return;
    hunter->currentSelctedPoint = point;
    hunter->currentSelected = card;
    hunter->coverType = card.card_type.contains("base") ? CoverType::baseCove : CoverType::insertCover;
    hunter->uimanger->Setstate(CardHunterUiManager::ArView);
  };
  APIHandler::GetInstance()->LockCard(point.id, Waiting(this, answered));
}

void Maps::OnCaptured(const CardHunterPoints&) {}
