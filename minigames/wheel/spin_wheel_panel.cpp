#include "minigames/wheel/spin_wheel_panel.h"

#include "api/api_handler.h"
#include "engine/stage.h"
#include "shell/analytics_manager.h"
#include "shell/busy_indicator.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/vip_manager.h"

static constexpr double kRetryDelay = 30;  // seconds before retrying, if the free spin couldn't be claimed

void SpinWheelPanel::OnOpened(const QVariantMap& data) {
  AnalyticsManager::FireAnalyticsEvent("HomeClicks", {{"TapOn", "SpinWheel"}});
  AnalyticsManager::FireActivity("SpinWheel");
  VIPManager* vip = GameManager::GetInstance()->vipManager;
  isVIP = vip->isUserVIPEnabled;
  vip->OnStatusChanged.Listen({this, [this](bool isVIP) { OnVIPStatusChanged(isVIP); }});
  Stage::Get()->onResume.Listen({this, [this] {
                                   if (isFreeSpinOverdue) FetchWheels();
                                 }});
  LoadWheelData(data["Data"].value<WheelsData>());
}

void SpinWheelPanel::LoadWheelData(const WheelsData& spinsData) {
  mWheelNormal->SetData(this, spinsData.regular, spinsData.no_of_spins, spinsData.buy_price);
  mWheelVIP->SetData(this, spinsData.vip, spinsData.no_of_spins, spinsData.buy_price);
  SetSpins(spinsData.userSpinInfo.available_spins);
  SetTimer(spinsData.userSpinInfo.next_spin_time);
}

void SpinWheelPanel::FetchWheels(const Callback<>& callback) {
  const auto fetched = [this, callback](bool success, const WheelsData& spinsData) {
    if (success && !isSpinning) {
      isFreeSpinOverdue = false;
      LoadWheelData(spinsData);
      // the server may have processed the failed claim, so the user may have new cards or VIP time
      if (std::exchange(isStale, false)) {
        GameManager::GetInstance()->OnNewCards();
        GameManager::GetInstance()->vipManager->CheckUserVIP();
      }
      return callback();
    }
    if (callback) return;
    const auto retry = [this] { FetchWheels(); };
    if (isFreeSpinOverdue)
      Frames::After(this, kRetryDelay, retry);
    else
      RetryIfTimedOut(this, retry);
  };
  APIHandler* api = APIHandler::GetInstance();
  callback ? api->GetSpinWheelData(WithScreenBlocked(this, fetched)) : api->GetSpinWheelData({this, fetched});
}

void SpinWheelPanel::SetSpins(int spins) {
  mSpinsRemaining = spins;
  emit changed();
}

void SpinWheelPanel::SetSpinning(bool spinning) {
  isSpinning = isTurning = spinning;
  // Switches wheels if the user's VIP status changed during the spin.
  OnVIPStatusChanged(GameManager::GetInstance()->vipManager->isUserVIPEnabled);
}

void SpinWheelPanel::OnPrizeShown() {
  isTurning = false;
  emit changed();
}

void SpinWheelPanel::OnVIPStatusChanged(bool isVIPEnabled) {
  if (!isSpinning && std::exchange(isVIP, isVIPEnabled) != isVIPEnabled) isPreview = false;
  emit changed();
}

void SpinWheelPanel::SetTimer(qint64 nextSpinTime) {
  refreshWheelTimer.Stop();
  timerText.clear();
  emit changed();
  if (!nextSpinTime) return;
  refreshWheelTimer.Begin(nextSpinTime, {this, [this](qint64 left) {
                                           timerText = left ? FormatClock(left) : QString();
                                           emit changed();
                                           if (!left) OnTimerComplete();
                                         }});
}

void SpinWheelPanel::OnTimerComplete() {
  const auto claimed = [this](bool success, int spins) {
    if (success) {
      AnalyticsManager::FireAnalyticsEvent("DailySpinClaim");
      return SetSpins(spins);
    }
    isFreeSpinOverdue = true;
    Frames::After(this, kRetryDelay, [this] { FetchWheels(); });
  };
  APIHandler::GetInstance()->ClaimFreeSpin({this, claimed});
}

void SpinWheelPanel::OnGetVIPClicked() { ShowCoinsPopUp("SpinWheel", "SpinWheelVIP"); }

void SpinWheelPanel::PreviewVIPWheel(bool isOpen) {
  if (isSpinning || isVIP) return;
  isPreview = isOpen;
  emit changed();
}
