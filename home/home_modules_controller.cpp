#include "home/home_modules_controller.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/preferences.h"
#include "home/on_boarding_view.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

namespace {

// Preferences key that is set once the activity's unlock animation has been played on this device.
QString UnlockShownKey(const Modules& module) { return "ModuleWasUnlocked" + module.nm; }
// Preferences key that is set when the app asks the server to unlock the activity, and deleted after the
// unlock animation has been played.
QString UnlockPendingKey(const Modules& module) { return "ModuleIsBeingUnlocked" + module.nm; }

bool IsNew(const Modules& module) { return !module.isLocked && !Preferences::Has(UnlockShownKey(module)); }

void MarkAsSeen(const Modules& module) {
  Preferences::Set(UnlockShownKey(module), module.nm);
  Preferences::Delete(UnlockPendingKey(module));
}

// Swaps the two activities in each column. A horizontal grid fills its columns from the bottom, but the first
// activity should be on top.
std::vector<Modules> SwapWithinColumns(std::vector<Modules> all) {
  for (size_t i = 1; i < all.size(); i += 2) std::swap(all[i - 1], all[i]);
  return all;
}

}  // namespace

void HomeModulesController::OnCreated() {
  modules.Show(tableView, [this](HomeModuleCell* cell, Modules& module) {
    cell->Load(module, IsWaitingForUnlock(module));
  });
  // Unlocks activities that become available when the user finishes the tour or reaches a new level.
  const auto unlockAfterTour = [this] {
    if (OnBoardingView::IsOver()) UnlockActivities();
  };
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  data->OnUserDetails.Listen({this, unlockAfterTour});
  data->OnScoreUpdate.Listen({this, [unlockAfterTour](CommonRewardType type) {
                                if (type == CommonRewardType::Level) unlockAfterTour();
                              }});
}

void HomeModulesController::LoadModuleAlerts() {
  modules.fetch = [this](const auto& page) {
    const auto loaded = [this, page](const std::vector<Modules>& all) {
      DataHandler* data = GameManager::GetInstance()->dataHandler;
      const std::vector<Modules>& moduleList = data->GetModuleList();
      // Skips the animation for activities that were unlocked on another device. If this device sent the
      // unlock request but got no reply, the animation is still played.
      for (const Modules& module : moduleList)
        if (std::ranges::count(Me().modules_claimed, module.mod_id) &&
            !Preferences::Has(UnlockPendingKey(module)))
          MarkAsSeen(module);
      page.Answer(!all.empty(), SwapWithinColumns(moduleList), false);
      PopIn();
    };
    GameManager::GetInstance()->dataHandler->GetModules({this, loaded});
  };
  modules.Restart();
}

bool HomeModulesController::IsWaitingForUnlock(const Modules& module) const {
  return IsNew(module) && !failedUnlocks.contains(module.mod_id);
}

// Shows the tiles one after another while the strip slides in from the right. If activities have just been
// unlocked, shows all tiles at once instead, and plays the unlock animations.
void HomeModulesController::PopIn() {
  constexpr double kDelay = 0.06, kDistance = 768;
  const auto isWaiting = [this](const Modules& module) { return IsWaitingForUnlock(module); };
  if (std::ranges::any_of(modules.items, isWaiting)) return UnlockWhenIdle(0.5);
  Tween::Value(this, kDistance, 0, 0.5, [this](double x) { setX(x); });
  for (int i = 0; i < int(modules.items.size()); ++i)
    if (auto* cell = static_cast<HomeModuleCell*>(tableView->CellAt(i))) cell->PopIn(kDelay * i);
}

void HomeModulesController::UnlockActivities() {
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  data->OpenModulesByLevel();
  if (modules.items.empty()) return;
  std::vector<Modules> moduleList = SwapWithinColumns(data->GetModuleList());
  const bool isSame =
      std::ranges::equal(moduleList, modules.items, {}, &Modules::isLocked, &Modules::isLocked);
  modules.items = std::move(moduleList);
  if (!isSame) modules.Refresh();
  UnlockWhenIdle();
}

// If a pop-up such as the daily reward is open, waits until it's closed.
void HomeModulesController::UnlockWhenIdle(double delay) {
  UIManager::Instance()->alertViewController->RunWhenIdle({this, [this] { UnlockNext(); }}, delay);
}

void HomeModulesController::SetCovered(bool covered) {
  isCovered = covered;
  UnlockNext();
}

void HomeModulesController::UnlockNext() {
  if (isUnlocking || isCovered || !IsActive()) return;
  const auto next = std::ranges::find_if(
      modules.items, [this](const Modules& module) { return IsWaitingForUnlock(module); });
  if (next == modules.items.end()) return;
  isUnlocking = true;
  Preferences::Set(UnlockPendingKey(*next), 1);
  const int index = int(next - modules.items.begin());
  const auto answered = [=, this, module = *next](bool success) {
    auto* cell = static_cast<HomeModuleCell*>(tableView->CellAt(index));
    const bool isOnScreen = cell && IsActive() && !isCovered;
    if (success && isOnScreen)
      return cell->PlayUnlockAnimation({this, [=, this] {
                                          MarkAsSeen(module);
                                          isUnlocking = false;
                                          UnlockNext();
                                        }});
    isUnlocking = false;
    if (!success) failedUnlocks.insert(module.mod_id);
    tableView->Rebind();
    UnlockNext();
  };
  BringToMiddle(index).OnDone([=, this, id = next->mod_id] {
    APIHandler::GetInstance()->UpdateModuleInfo(id, {this, answered});
  });
}

Tween HomeModulesController::BringToMiddle(int index) {
  const double from = tableView->Offset().x();
  const int column = index / tableView->fixedRow;
  const double to =
      qBound(0.0, (column + 0.5) * tableView->cellWidth - tableView->width() / 2, tableView->MaxOffset().x());
  return Tween::Value(this, from, to, qAbs(to - from) < 1 ? 0 : 0.6, [this](double x) {
    tableView->SetOffset({x, 0});
  });
}
