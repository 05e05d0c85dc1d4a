#include "cardhunter/card_hunter_controller.h"

#include "api/api_handler.h"
#include "engine/location.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/navigation/ui_manager.h"
#include "shell/permissions.h"
#include "store/store_combo_scroll_view.h"

CardHunterController* CardHunterController::Get() {
  return qobject_cast<CardHunterController*>(UIManager::Instance()->CurrentView());
}

void CardHunterController::OnOpened(const QVariantMap&) {
  AnalyticsManager::FirePage("cardHunter");
  AnalyticsManager::FireActivity("CardHunter");
  StoreComboScrollView::OnCoversBought.Listen({this, [this](const CoverAttributes& covers) {
                                                 AddCovers(CoverType::baseCove, covers.b_cvrs);
                                                 AddCovers(CoverType::insertCover, covers.i_cvrs);
                                                 UpdateCovers();
                                               }});
  uimanger->Setstate(CardHunterUiManager::Map);
  UpdateCovers();
  Permissions::Request(Permissions::Option::Camera, {this, [] {}});
  if (!Preferences::Has("CardHunterTutorial")) CreateTutorialPopUp();
}

void CardHunterController::CreateTutorialPopUp() {
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->topCanvasTrans;
  QQuickItem* tutorial = Templates::Create("Prefabs/ModuleTutorials/CardHunterTutorialPanel", canvas);
  if (!tutorial) return;
  tutorial->setProperty("isDesktop", Location::IsSimulated());
  FillParent(tutorial, canvas);
}

void CardHunterController::SetCovered(bool covered) {
  isCovered_ = covered;
  emit coveredChanged();
}

// On the map, returns false so that the top bar's left button opens the settings.
bool CardHunterController::StepBack() {
  if (!uimanger->isVisible() || uimanger->GetState() == CardHunterUiManager::Map) return false;
  uimanger->BackEvent();
  return true;
}

// ---- Covers

void CardHunterController::SetCovers(const Combo& covers) {
  covers_ = covers;
  areCoversKnown_ = true;
  emit coversChanged();
}

void CardHunterController::AddCovers(CoverType type, int count) {
  int& covers = type == CoverType::baseCove ? covers_.b_cvrs : covers_.i_cvrs;
  covers = qMax(0, covers + count);
  ++changes_;
  emit coversChanged();
}

void CardHunterController::UpdateCovers(Callback<bool> done) {
  const auto answered = [=, this, changesBefore = changes_](bool success, const Combo& covers) {
    if (success && changesBefore != changes_) return UpdateCovers(done);
    success ? SetCovers(covers) : RetryIfTimedOut(this, [this] { UpdateCovers(); });
    done(success);
  };
  APIHandler::GetInstance()->GetCardHunterUserDetails({this, answered});
}

void CardHunterController::CheckCovers(CoverType type, Callback<bool> enough) {
  if (areCoversKnown_) return enough(Covers(type) > 0);
  UpdateCovers({this, [=, this](bool isKnown) { enough(!isKnown || Covers(type) > 0); }});
}

void CardHunterController::ReduceCover(CoverType type) {
  const auto answered = [this](bool success) {
    if (!success) UpdateCovers();
  };
  APIHandler::GetInstance()->ReduceCoversToUser(int(type), {this, answered});
}

bool CardHunterController::CanProcedToAR() {
  const bool isGranted = Permissions::IsGranted(Permissions::Option::Camera);
  if (!isGranted) uimanger->CreateCamerapermissionAlert();
  return isGranted;
}
