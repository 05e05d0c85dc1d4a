#include "shell/vip_manager.h"

#include "api/api_handler.h"
#include "api/models/account.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/ui/vip_theme.h"

void VIPManager::CheckUserVIP(bool isQuiet, Callback<bool> callback) {
  const auto answered = [=, this](bool success, const UserVIPResponseData& vip) {
    if (success) StartVIPTime(vip.expires_at);
    callback(success);
  };
  APIHandler::GetInstance()->GetUserVIPStatus({this, answered}, isQuiet);
}

void VIPManager::StartVIPTime(qint64 until) {
  endsAt = until;
  isUserVIPEnabled = ServerClock::SecondsUntil(endsAt) > 0;
  countdown_.Stop();
  if (isUserVIPEnabled)
    countdown_.Begin(endsAt, {this, [this](qint64 left) {
                                if (!left) StopVIP();
                              }});
  UpdateVIPUI();
}

void VIPManager::StopVIP() {
  VIPTheme::SetActive(false, 5000);  // fades slowly when the time is up
  Forget();
  UpdateVIPUI();
}

void VIPManager::Forget() {
  countdown_.Stop();
  isUserVIPEnabled = false;
  VIPTheme::SetActive(false);
}

void VIPManager::UpdateVIPUI() {
  VIPTheme::SetActive(isUserVIPEnabled);
  OnStatusChanged(isUserVIPEnabled);
  if (auto* screen = qobject_cast<GeneralBase*>(UIManager::Instance()->CurrentView()))
    screen->OnVIPStatusChanged(isUserVIPEnabled);
}

void VIPManager::Celebrate(int granted) {
  if (granted <= 0) return;
  PopUpView::Open("Prefabs/DailyBonus/VIPPopUp",
                  UIManager::Instance()->UINatigationController->AlertCanvas());
  PlaySoundManager::PlaySound(ESoundEffect::vip_Transition);
}
