#include "cardhunter/card_hunter_ui_manager.h"

#include "cardhunter/ar_view_controller.h"
#include "cardhunter/card_hunter_controller.h"
#include "cardhunter/maps.h"
#include "collection/own_cards.h"
#include "engine/clock.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/ui_manager.h"
#include "shell/permissions.h"
#include "shell/play_sound_manager.h"
#include "shell/sounds.h"
#include "store/store_combo_scroll_view.h"

void CardHunterUiManager::OnCreated() {
  source->volume = 0;
  ATSoundManager::Instance()->PlayMusic(source, Sounds::Load("map_music"));
}

Maps* CardHunterUiManager::map() const { return map_; }
ARViewController* CardHunterUiManager::CaptureView() const { return capture_; }

// ---- Screens and navigation

void CardHunterUiManager::Setstate(CardHunterState state) {
  currentstate_ = state;
  Destroy(capture_);
  if (CardHunterController* hunter = CardHunterController::Get()) hunter->cardCaptureTried = false;
  if (!map_) {
    map_ = Templates::Create<Maps>("Prefabs/CardHunter/Maps", stateParent);
    FillParent(map_, stateParent);
    connect(map_->camera, &TouchOrbit::touched, this, &CardHunterUiManager::HidemenuView);
  }
  map_->SetActive(state == Map);
  if (state != Map) {
    CloseToastMessage(true);
    canShowMenu = true;
    isVenueShown = false;
  }
  if (state == ArView) {
    capture_ = Templates::Create<ARViewController>("Prefabs/CardHunter/ARViewController", stateParent);
    FillParent(capture_, stateParent);
  }
  ShowArrow();
  const double volume = state == Map;
  volume_.Stop();
  volume_ = Tween::Value(this, source->volume, volume, 1, [this](double now) { source->volume = now; });
  emit changed();
}

void CardHunterUiManager::ShowArrow() {
  if (TopPanel* bar = UIManager::Instance()->UINatigationController->topPanel)
    bar->SetImage(ButtonSide::Left, currentstate_ == Map ? TopBarImages::Settings : TopBarImages::Back);
}

void CardHunterUiManager::OnAllCardsAPICall(CardGrid* grid) { grid->SetSource(CaughtCards()); }

void CardHunterUiManager::OnBackKey() {
  if (currentstate_ != Map) {
    PlaySoundManager::PlaySound(ESoundEffect::generic_tab_2);  // like the top bar's left button
    return BackEvent();
  }
  if (isVenueShown) return HideVenueView();
  if (isToastShown) return CloseToastMessage(true);
  HidemenuView();
}

void CardHunterUiManager::BackEvent() {
  if (capture_ && !capture_->IsCaught()) {
    const bool hasTried = CardHunterController::Get()->cardCaptureTried;
    QVariantMap event{{"Status", hasTried ? "Fail" : "No Try"}};
    if (hasTried) event["Attempts"] = capture_->Attempts();
    AnalyticsManager::FireAnalyticsEvent("CardHunt", event);
  }
  Setstate(Map);
}

bool CardHunterUiManager::IsCovered() const {
  const CardHunterController* hunter = CardHunterController::Get();
  return !isVisible() || isVenueShown || isToastShown || (hunter && hunter->IsCovered()) ||
         UIManager::Instance()->alertViewController->GetAlertQueueCount() ||
         LoadingSpinner::IsLoaderIsRunning();
}

// ---- Covers

void CardHunterUiManager::StoreActions(CoverType type) {
  // Don't call HidemenuView(): it would play a second tap sound.
  canShowMenu = true;
  emit changed();
  CardHunterController* hunter = CardHunterController::Get();
  const auto closed = [hunter, cover = hunter->Cover()] { hunter->UpdateCovers(); };
  StoreComboScrollView::Open(type, {hunter, closed});
}

void CardHunterUiManager::CreateCoversPopupalert(CoverType type) {
  Confirm("Not Enough Covers",
          QString("You don't have enough %1 to capture card click ok to purchase covers")
              .arg(type == CoverType::baseCove ? "Sleeves" : "Hard Covers"),
          {"CANCEL", "OK"}, {this, [this, type] { StoreActions(type); }});
}

void CardHunterUiManager::CreateCamerapermissionAlert() {
  Permissions::ShowMissingAlert(Permissions::Option::Camera);
}

// ---- Venue details

void CardHunterUiManager::ShowVenueView(const CardHunterPoints& point, bool isDynamic) {
  const std::vector<double>& coordinates = point.geometry.coordinates;
  if (IsCovered() || coordinates.size() < 2) return;
  const double meters = Maps::Meters(map_->Current(), {coordinates[0], coordinates[1]});
  if (isDynamic || meters <= point.Reach()) return MoveTOAr(point);
  venueDistance = qRound(meters);
  HidemenuView();
  landMarkIcon->Load(point.properties.img_url);
  venueTitleText = Markup::Escape(point.properties.name);
  venueDetailsText = Markup::Escape(point.properties.addr);
  isVenueShown = true;
  emit changed();
}

void CardHunterUiManager::MoveTOAr(const CardHunterPoints& point) {
  if (CardHunterController::Get()->CanProcedToAR()) map_->LockCard(point);
}

void CardHunterUiManager::HideVenueView() {
  PlaySoundManager::PlaySound(ESoundEffect::button_tap);
  isVenueShown = false;
  emit changed();
}

// ---- Messages

void CardHunterUiManager::ShowToastMessage(const QString& text) {
  toastMessage = text;
  toastShownAt_ = Clock::SinceStart();
  isToastShown = true;
  emit changed();
}

// Ignores taps in the first three seconds after the message appears, because they may have been meant for the
// map. `forceClose` closes the message anyway.
void CardHunterUiManager::CloseToastMessage(bool forceClose) {
  if (!forceClose && Clock::SinceStart() - toastShownAt_ < 3000) return;
  isToastShown = false;
  emit changed();
}

// ---- Menu

void CardHunterUiManager::SetMenuView() {
  PlaySoundManager::PlaySound(ESoundEffect::button_tap);
  canShowMenu = !canShowMenu;
  emit changed();
}

void CardHunterUiManager::HidemenuView() {
  if (IsMenuOpen()) SetMenuView();
}
