#include "home/home_modules_controller.h"

#include "shell/data_handler.h"
#include "shell/game_manager.h"

void HomeModulesController::OnCreated() {
  modules.Show(tableView, [](HomeModuleCell* cell, Modules& module, int) { cell->Load(module); });
}

void HomeModulesController::LoadModuleAlerts() {
  modules.fetch = [this](const auto& page) {
    const auto loaded = [page](const std::vector<Modules>& all) {
      page.Answer(!all.empty(), GameManager::GetInstance()->dataHandler->GetModuleList(), false);
    };
    GameManager::GetInstance()->dataHandler->GetModules({this, loaded});
  };
  modules.Restart();
}

void HomeModulesController::UnlockActivities() {
  modules.items = GameManager::GetInstance()->dataHandler->GetModuleList();
  modules.Refresh();
}
