#include "shell/find_module.h"

#include "engine/markup.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"

void FindModule(int mod_id, Callback<const Modules*> found) {
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  const auto find = [=] {
    const std::vector<Modules>& all = data->GetModuleList();
    const auto module = std::ranges::find(all, mod_id, &Modules::mod_id);
    found(module == all.end() ? nullptr : &*module);
  };
  if (!data->GetModuleList().empty()) return find();
  data->GetModules({found.Owner(), find});
}

void ShowUnlockTip(const Modules& module) {
  Inform("UNLOCK  TIP", QString("GET TO LEVEL %1 TO UNLOCK %2")
                            .arg(QString::number(module.level), Markup::Escape(module.nm.toUpper())));
}
