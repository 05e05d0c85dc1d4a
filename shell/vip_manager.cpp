#include "shell/vip_manager.h"

#include "api/api_handler.h"
#include "api/models/account.h"
#include "engine/templates.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/top_panel.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"

void VIPManager::CheckUserVIP() {
  const auto restart = [this](bool success, const UserVIPResponseData& vip) {
    if (!success) return;
    days = hours = minutes = seconds = 0;
    const RemainingTime left = vip.GetRemainingTime(APIHandler::GetCurrentTimeStamp());
    StartVIPTime(left.h, left.m, left.s, left.dd, false);
  };
  APIHandler::GetInstance()->GetUserVIPStatus({this, restart});
}

void VIPManager::StartVIPTime(int h, int m, int s, int d, bool isPlayAnimation) {
  days += d, hours += h, minutes += m, seconds += s;
  isUserVIPEnabled = days > 0 || hours > 0 || minutes > 0 || seconds > 0;
  Frames::Stop(countdown_);
  if (isUserVIPEnabled) {
    countdown_ = Frames::Every(this, 1, [this] { CountDown(); });
    CountDown();
  }
  UpdateVIPUI(isPlayAnimation);
}

void VIPManager::CountDown() {
  if (--seconds < 0 && (minutes > 0 || hours > 0 || days > 0)) {
    seconds = 59;
    if (--minutes < 0) {
      minutes = 59;
      if (--hours < 0) {
        hours = 23;
        --days;
      }
    }
  }
  if (seconds < 0) StopVIP();
  OnVIPUpdate(hours, minutes, seconds, days);
}

void VIPManager::StopVIP() {
  Frames::Stop(countdown_);
  isUserVIPEnabled = false;
  UpdateVIPUI(true);
  buttonVIPUpdate();
}

void VIPManager::Forget() {
  Frames::Stop(countdown_);
  isUserVIPEnabled = false;
  days = hours = minutes = seconds = 0;
}

void VIPManager::UpdateVIPUI(bool isPlayAnimation) {
  OnStatusChanged(isUserVIPEnabled);
  UIManager* ui = UIManager::Instance();
  if (TopPanel* bar = ui->UINatigationController->topPanel)
    bar->ConvertToVIP(isUserVIPEnabled, isPlayAnimation);
  if (auto* screen = qobject_cast<GeneralBase*>(ui->CurrentView())) {
    screen->ConvertToVIP(isUserVIPEnabled, isPlayAnimation);
    screen->OnVIPStatusChanged(isUserVIPEnabled);
  }
}

void VIPManager::Celebrate(int granted) {
  if (granted <= 0) return;
  const NavigationController* navigation = UIManager::Instance()->UINatigationController;
  Templates::Create("Prefabs/DailyBonus/VIPPopUp",
                    navigation->alertCanvasTrans ? navigation->alertCanvasTrans : navigation->topCanvasTrans);
  PlaySoundManager::PlaySound(ESoundEffect::vip_Transition);
}
