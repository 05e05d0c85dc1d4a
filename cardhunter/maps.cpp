#include "cardhunter/maps.h"

#include <QtMath>

#include "api/api_handler.h"
#include "api/me.h"
#include "cardhunter/ar_view_controller.h"
#include "cardhunter/card_hunter_controller.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/scene_controller.h"
#include "shell/navigation/ui_manager.h"
#include "shell/permissions.h"
#include "shell/play_sound_manager.h"
#include "shell/ui/utils.h"

double Maps::Meters(GeoPoint a, GeoPoint b) {
  return Utils::getDistanceFromLatLonInMetres(float(a.latitude), float(a.longitude), float(b.latitude),
                                              float(b.longitude));
}

QVector3D Maps::GetPixelPostionFromLatLng(GeoPoint position) const {
  const double scale = longitudeKm / metersPerPixel;
  return {float((position.longitude - center_.longitude) * scale), 0,
          float((center_.latitude - position.latitude) * scale)};
}

void Maps::OnCreated() {
  userPicture->Load(Me().profile_picture, Me().nick_name);
  connect(camera, &TouchOrbit::touched, this, [this](QPointF at) {
    previouspos_ = Current();
    selectedEvent_ = PinAt(at);
  });
  connect(camera, &TouchOrbit::tapped, this, [this](QPointF at) {
    if (selectedEvent_ && selectedEvent_ == PinAt(at)) FlyTo(selectedEvent_);
  });
  instantCards_.measureHiddenArea = [this](GeoPoint position) { return HiddenAreaAt(position); };
  connect(&instantCards_, &InstantCards::changed, this,
          [this] { Createpoints(instantCards_.Cards(), true); });
  const auto answered = [this](bool isGranted) {
    if (isGranted)
      RunTask(this, LoadMap());
    else
      CreatePermissionAlert();
  };
  Permissions::Request(Permissions::Option::AccessFineLocation, {this, answered});
}

// ---- Position and venues

Task Maps::LoadMap() {
  constexpr double kTimeout = 8, kPollInterval = 0.25;
  Location::Start();
  {
    const BusyIndicator spinner(this, this);
    for (double waited = 0; waited < kTimeout && Location::GetState() == Location::State::Seeking;
         waited += kPollInterval)
      co_await Seconds(kPollInterval);
  }
  if (Location::GetState() != Location::State::Found) {
    CreatePermissionAlert();
    co_return;
  }
  isFound = true;
  previouspos_ = Current();
  emit found();
  LoadMap(Current());
}

void Maps::CreatePermissionAlert() {
  const auto leave = [] { SceneController::Get()->SwitchScene(SceneType::HomeScene); };
  Permissions::ShowMissingAlert(Permissions::Option::AccessFineLocation, {this, leave});
}

void Maps::LoadMap(GeoPoint center) {
  camera->ShiftOrigin(-GetPixelPostionFromLatLng(center));
  center_ = center;
  mapImage->Load(center);
  GetFeaturesPoints();
}

void Maps::GetFeaturesPoints() {
  Frames::Stop(venueReload_);
  const auto answered = [=, this, requested = center_](bool success, bool isRefused,
                                                       const std::vector<CardHunterPoints>& points) {
    if (requested != center_) return;
    if (success) return Createpoints(points, false);
    if (Call::HasTimedOut()) ReloadVenuesAfter(30);
    // The user sees an alert whenever the server refuses the request, so the delay doubles with each retry.
    if (isRefused) ReloadVenuesAfter(refusalDelay_ *= 2);
  };
  APIHandler::GetInstance()->GetFeaturePoints(float(center_.latitude), float(center_.longitude),
                                              {this, answered});
}

void Maps::ReloadVenuesAfter(double seconds) {
  if (!Frames::IsRunning(venueReload_))
    venueReload_ = Frames::After(this, seconds, [this] { GetFeaturesPoints(); });
}

bool Maps::HasVenues() const {
  return std::ranges::any_of(pins_, [](const VenuePin* pin) { return !pin->isDynamic; });
}

// Updates the pins of all street cards (if `isDynamic`) or of all venues: adds pins for new points, and
// removes pins whose points are no longer in the list.
void Maps::Createpoints(const std::vector<CardHunterPoints>& points, bool isDynamic) {
  QList<VenuePin*> outdated;
  for (VenuePin* pin : pins_)
    if (pin->isDynamic == isDynamic) outdated << pin;
  for (const CardHunterPoints& point : points) {
    if (point.geometry.coordinates.size() < 2) continue;
    const auto existing =
        std::ranges::find_if(outdated, [&](VenuePin* pin) { return pin->point.id == point.id; });
    if (existing != outdated.end()) {
      outdated.erase(existing);
      continue;
    }
    auto* pin = Templates::Create<VenuePin>(
        isDynamic ? "Prefabs/CardHunter/InstantCard" : "Prefabs/CardHunter/VenuePin", mapPoints);
    pin->isDynamic = isDynamic;
    pin->point = point;
    pin->PlaceOnScreen(sceneCamera_.Project(GetPixelPostionFromLatLng(pin->Where())));
    emit pin->shown();
    pins_ << pin;
    if (isDynamic) continue;
    pin->timer.Begin(point.evengt_end_time / 1000, {this, [this, id = point.id](qint64 secondsLeft) {
                                                      if (secondsLeft) return;
                                                      RemovePoint(id);
                                                      ReloadVenuesAfter(5);
                                                    }});
  }
  for (VenuePin* pin : outdated) RemovePoint(pin->point.id);
  if (isDynamic || HasVenues()) return;
  // The position is rounded to protect the user's privacy.
  AnalyticsManager::FireAnalyticsEvent("LocationCardHunter",
                                       {{"latitude", qRound(center_.latitude * 10) / 10.0},
                                        {"longitude", qRound(center_.longitude * 10) / 10.0}});
  Frames::After(this, 15, [this] {
    if (!HasVenues() && IsActive())
      CardHunterController::Get()->uimanger->ShowToastMessage("Explore your location for cards around you");
  });
}

void Maps::RemovePoint(const QString& id) {
  pins_.removeIf([&](VenuePin* pin) {
    if (pin->point.id != id) return false;
    Destroy(pin);
    return true;
  });
}

// ---- Camera and pins

void Maps::OnActivated() {
  instantCards_.OnMapShown();
  if (isFound && !HasVenues()) GetFeaturesPoints();
  frameUpdates_ = Frames::EveryFrame(this, [this](double seconds) { UpdateFrame(seconds); });
  // Turns the sky only ten times per second, so that an idle map isn't redrawn in every frame. The steps are
  // too small to notice.
  constexpr double kStep = 0.1;
  skyUpdates_ = Frames::Every(this, kStep, [this] {
    skyboxrotation = std::fmod(skyboxrotation + kStep, 360);
    emit skyTurned();
  });
}

void Maps::OnDeactivated() {
  Frames::Stop(frameUpdates_);
  Frames::Stop(skyUpdates_);
  camera->EndFlight();
  keys_.clear();
}

void Maps::UpdateFrame(double seconds) {
  const CardHunterController* hunter = CardHunterController::Get();
  const bool isCovered = !hunter || hunter->uimanger->IsCovered();
  camera->setEnabled(isFound && !isCovered && !camera->IsFlying());
  if (isCovered) {
    seconds = 0;
    keys_.clear();
  }
  if (isFound) {
    Walk(seconds);
    if (Meters(center_, Current()) > 1000) LoadMap(Current());
    instantCards_.Step(seconds, Current(), center_);
  }
  if (Meters(previouspos_, Current()) > 0.3 * metersPerPixel) {
    camera->IsPlayerMoving = true;
    previouspos_ = Current();
  }
  const double turn = std::remainder(Location::Heading() - heading, 360);
  heading += turn * qMin(1.0, 2 * seconds);
  camera->SetTarget(GetPixelPostionFromLatLng(Current()), heading);
  camera->Step(seconds);
  const bool isStill = sceneCamera_ == camera->GetLens() && std::abs(turn) < 0.1;
  sceneCamera_ = camera->GetLens();
  for (VenuePin* pin : pins_) {
    constexpr double kMaxDistance = 800;  // in meters; pins farther away would crowd the horizon
    const bool isShown = Meters(Current(), pin->Where()) < kMaxDistance;
    pin->SetNear(Current());
    pin->PlaceOnScreen(isShown ? sceneCamera_.Project(GetPixelPostionFromLatLng(pin->Where()))
                               : std::nullopt);
  }
  if (!isStill) emit moved();
}

QVector3D Maps::Player() const {
  const auto onScreen = sceneCamera_.Project(GetPixelPostionFromLatLng(Current()));
  return onScreen ? QVector3D(QVector2D(onScreen->position), float(onScreen->scale)) : QVector3D();
}

QPointF Maps::UserOnGround() const {
  const QVector3D at = GetPixelPostionFromLatLng(Current()) * metersPerPixel;
  return {at.x(), at.z()};
}

// ---- Walking with the arrow keys

void Maps::keyPressEvent(QKeyEvent* event) {
  static const QMap<int, int> directions = {
      {Qt::Key_Up, 0}, {Qt::Key_Right, 90}, {Qt::Key_Down, 180}, {Qt::Key_Left, 270}};
  const auto direction = directions.find(event->key());
  if (direction == directions.end()) return event->ignore();
  // Uses the camera's heading from when the key was pressed. The camera turns to follow the user, so using
  // its current heading would make them walk in circles.
  if (!event->isAutoRepeat()) keys_[event->key()] = CameraHeading() + *direction;
}

void Maps::keyReleaseEvent(QKeyEvent* event) {
  if (!event->isAutoRepeat()) keys_.remove(event->key());
}

void Maps::Walk(double seconds) {
  constexpr double kSpeed = 15;  // meters per second
  if (!Location::IsSimulated()) return;
  if (!hasActiveFocus()) {
    keys_.clear();
    if (seconds) forceActiveFocus();
  }
  double east = 0, north = 0;
  for (const double direction : std::as_const(keys_)) {
    east += qSin(qDegreesToRadians(direction));
    north += qCos(qDegreesToRadians(direction));
  }
  if (std::hypot(east, north) > 0.1)
    Location::Walk(qRadiansToDegrees(std::atan2(east, north)), kSpeed * seconds);
}

// Returns how much of a street card at this position would be hidden by the user's marker or by other pins,
// or cut off by the edge of the screen.
double Maps::HiddenAreaAt(GeoPoint position) const {
  const auto onScreen = sceneCamera_.Project(GetPixelPostionFromLatLng(position));
  if (!onScreen) return 1e9;
  const auto area = [](const QRectF& rect) { return rect.width() * rect.height(); };
  const auto cardAbove = [](QPointF foot) { return QRectF(foot - QPointF(100, 240), QSizeF(200, 250)); };
  const QRectF card = cardAbove(onScreen->position);
  double hidden = area(card) - area(card & boundingRect()) + area(card & cardAbove(Player().toPointF()));
  for (const VenuePin* pin : pins_) hidden += area(pin->Overlap(card));
  return hidden;
}

// ---- Tapping pins and catching cards

VenuePin* Maps::PinAt(QPointF position) const {
  VenuePin* nearest = nullptr;
  for (VenuePin* pin : pins_)
    if (pin->IsTouched(position) && (!nearest || pin->z() > nearest->z())) nearest = pin;
  return nearest;
}

void Maps::FlyTo(VenuePin* pin) {
  PlaySoundManager::PlaySound(ESoundEffect::cardhunter_tap_tower);
  const auto reached = [point = pin->point, isDynamic = pin->isDynamic] {
    CardHunterController::Get()->uimanger->ShowVenueView(point, isDynamic);
  };
  camera->ShowVenuetarget(GetPixelPostionFromLatLng(pin->Where()), reached);
}

void Maps::LockCard(const CardHunterPoints& point) {
  const auto answered = [=, this](bool success, const Card& card, bool timedOut) {
    if (success) return Capture(point, card);
    if (timedOut) return;  // the card may still be available, so its pin stays
    RemovePoint(point.id);
    instantCards_.DestroyInstantVenuCard(point.id);
  };
  APIHandler::GetInstance()->LockCard(point.id, WithScreenBlocked(this, answered));
}

void Maps::Capture(const CardHunterPoints& point, const Card& card) {
  CardHunterController* hunter = CardHunterController::Get();
  hunter->currentSelctedPoint = point;
  hunter->currentSelected = card;
  hunter->coverType = card.card_type.contains("base") ? CoverType::baseCove : CoverType::insertCover;
  const auto checked = [hunter](bool enough) {
    if (enough) return hunter->uimanger->Setstate(CardHunterUiManager::ArView);
    if (!hunter->freeCovers->OnCollectReward()) hunter->uimanger->CreateCoversPopupalert(hunter->coverType);
  };
  hunter->CheckCovers(hunter->coverType, WithScreenBlocked(this, checked));
}

void Maps::OnCaptured(const CardHunterPoints& point) {
  instantCards_.DestroyInstantVenuCard(point.id);
  for (VenuePin* pin : pins_)
    if (pin->point.id == point.id && ++pin->point.issued_cards_count >= pin->point.limit_per_user)
      return RemovePoint(point.id);
}
