#include "cardhunter/ar_view_controller.h"

#include <cmath>

#include "api/api_handler.h"
#include "cardhunter/maps.h"
#include "engine/markup.h"
#include "engine/stage.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/engagement_service.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/play_sound_manager.h"

void ARViewController::OnCreated() {
  hunter_ = CardHunterController::Get();
  if (!hunter_) return;
  connect(captureController, &CaptureController::tapped, this, [this] {
    if (HasCover()) AngleCapture();
  });
  connect(hunter_, &CardHunterController::coversChanged, this, &ARViewController::UpdateCoversText);
  Stage::Get()->onPause.Listen({this, [this] { ReturnToMap(); }});
  ShowCard();
  UpdateCoversText();
  hunter_->UpdateCovers();
  Frames::EveryFrame(this, [this](double seconds) { UpdateFrame(seconds); });
}

void ARViewController::ShowCard() {
  for (CardFace* image : cardImages) image->Show(TheCard(), false);
  if (teamLogo) {
    GameManager::GetInstance()->GetTeamLogo(
        QString::number(TheCard().team_id),
        {teamLogo, [this](const Sprite& logo) { teamLogo->SetSprite(logo); }});
  }
  emit cardChanged();
}

QList<int> ARViewController::Attributes() const {
  if (!hunter_) return {};
  const Card& card = TheCard();
  return {card.skill, card.hands, card.power, card.strength, card.speed};
}

void ARViewController::UpdateCoversText() {
  const int covers = hunter_->Covers(hunter_->coverType);
  if (covers != covers_) coversBefore_ = std::exchange(covers_, covers);
  emit coversChanged();
}

QString ARViewController::CountDownTimerText() const {
  const int seconds = int(std::ceil(countDownTime));
  return QString("%1:%2").arg(seconds / 60, 2, 10, QChar('0')).arg(seconds % 60, 2, 10, QChar('0'));
}

void ARViewController::PlaySound(const QString& clip) { PlaySoundManager::PlaySound(clip); }

// ---- Countdown and phases

// Pauses the countdown and the card's movement while something covers the screen, or while the server is
// processing a catch.
void ARViewController::UpdateFrame(double seconds) {
  if (!hunter_) return;
  constexpr double kDoubleTap = 0.5;
  const bool isCovered = hunter_->uimanger->IsCovered();
  attemptDelay_ = isCovered ? kDoubleTap : qMax(0.0, attemptDelay_ - seconds);
  if (isCovered || phase_ == Asking) return captureController->ReleaseInput();
  if (!captureController->hasActiveFocus()) captureController->forceActiveFocus();
  captureController->Step(seconds);
  missHintTime_ = qMax(0.0, missHintTime_ - seconds);
  coverHintTime_ = qMax(0.0, coverHintTime_ - seconds);
  if (phase_ == Aiming || phase_ == Missed) UpdateCountdown(seconds);
  if (phaseTimeLeft_ > 0 && (phaseTimeLeft_ -= seconds) <= 0) EndPhase();
  emit ticked();
}

void ARViewController::UpdateCountdown(double seconds) {
  const double before = std::exchange(countDownTime, qMax(0.0, countDownTime - seconds));
  if (IsUrgent() && std::ceil(countDownTime) < std::ceil(before)) PlaySound("timer_click");
  if (countDownTime > 0) return;
  AnalyticsManager::FireAnalyticsEvent("CardHunt", {{"Status", "Fail"}, {"Attempts", attempts_}});
  Enter(TimeOver, 2);
}

void ARViewController::Enter(Phase phase, double seconds) {
  phase_ = phase;
  phaseTimeLeft_ = seconds;
  emit phaseChanged();
}

void ARViewController::EndPhase() {
  if (phase_ == Missed) return Enter(Aiming);
  if (phase_ == Caught) return Enter(Details, 4.4);
  if (phase_ == Details) return Enter(IntoCover, 1.2);
  ReturnToMap();
}

void ARViewController::ReturnToMap() {
  if (hunter_) hunter_->uimanger->Setstate(CardHunterUiManager::Map);
}

void ARViewController::ShowCapturedCardsPanel() {
  hunter_->uimanger->Setstate(CardHunterUiManager::CardCollection);
}

// ---- Attempts to catch the card

void ARViewController::OnStoreOpen() { hunter_->uimanger->StoreActions(CoverType::none); }

void ARViewController::AngleCapture() {
  if (phase_ != Aiming || hunter_->uimanger->IsCovered()) return;
  if (!HasCover()) {
    if (!hunter_->freeCovers->OnCollectReward()) hunter_->uimanger->StoreActions(hunter_->coverType);
    return;
  }
  const bool canCapture = captureController->CanCapture();
  // Nothing is lost while the user is still looking for the card.
  if (attemptDelay_ > 0 || (!canCapture && captureController->IsCardOutOfView())) return;
  PlaySoundManager::PlaySound(ESoundEffect::button_tap);
  ++attempts_;
  hunter_->cardCaptureTried = true;
  canCapture ? Capture() : Miss();
}

void ARViewController::Miss() {
  hunter_->AddCovers(hunter_->coverType, -1);
  hunter_->ReduceCover(hunter_->coverType);
  missHintTime_ = 2.5;
  Enter(Missed, 1);
}

// The callbacks belong to the GameManager, which exists as long as the app runs, so they are called even if
// the user has left this screen.
void ARViewController::Capture() {
  Enter(Asking);
  GameManager* game = GameManager::GetInstance();
  const QPointer hunter = hunter_;
  const CoverType type = hunter->coverType;
  const QString news = Markup::Escape(TheCard().Card_Full_Name()) + " is now in your album.";
  const auto caught = [=, point = hunter->currentSelctedPoint] {
    game->OnNewCards();
    if (hunter) hunter->uimanger->map()->OnCaptured(point);
  };
  // If the request to catch the card times out, this function is called with the number of covers that the
  // user has left. Catching a card uses up a cover, so if there are fewer than before, the card was caught.
  const auto counted = [=, before = covers_](bool success, const Combo& covers) {
    if (!success || !before) return Inform("CARD HUNTER", "If you caught the card, it's in your album.");
    if ((type == CoverType::baseCove ? covers.b_cvrs : covers.i_cvrs) >= before) return;
    caught();
    Inform("CARD HUNTER", news);
  };
  const auto answered = [=, view = QPointer(this)](bool success, bool timedOut) {
    if (success) caught();
    if (timedOut) APIHandler::GetInstance()->GetCardHunterUserDetails({game, counted});
    if (!hunter) return;
    if (success) {
      hunter->AddCovers(type, -1);
      view ? view->CaptureComplete() : hunter->uimanger->ShowToastMessage(news);
    } else {
      hunter->UpdateCovers();
      if (view) timedOut ? view->ReturnToMap() : view->RenewReservation();
    }
  };
  APIHandler::GetInstance()->CaptureCard(hunter_->currentSelctedPoint.id, QString::number(TheCard().id),
                                         WithScreenBlocked(game, answered));
}

// Reserves the card again after the server has rejected the catch, because the reservation may have expired.
void ARViewController::RenewReservation() {
  const auto answered = [this](bool success, const Card& card) {
    if (!success) return ReturnToMap();
    hunter_->currentSelected = card;
    ShowCard();
    Enter(Aiming);
  };
  APIHandler::GetInstance()->LockCard(hunter_->currentSelctedPoint.id, WithScreenBlocked(this, answered));
}

void ARViewController::CaptureComplete() {
  captureController->MovetoCenter();
  AnalyticsManager::FireAnalyticsEvent(
      "CardHunt", {{"CardId", TheCard().card_id}, {"Status", "Success"}, {"Attempts", attempts_}});
  EngagementService::Send("install", "card_hunter", {{"af_status", "Success"}});
  Enter(Caught, 4);
}
