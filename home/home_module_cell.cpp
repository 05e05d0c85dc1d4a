#include "home/home_module_cell.h"

#include "engine/markup.h"
#include "home/on_boarding_view.h"
#include "shell/navigation/scene_controller.h"

SceneType HomeModuleCell::GetModuleType(int mod_id) {
  switch (mod_id) {
    case 1:
      return SceneType::CardHunterOrvel;
    case 3:
      return SceneType::ContestScene;
    case 4:
      return SceneType::PackwarScene;
    case 6:
      return SceneType::TradeScene;
    case 9:
      return SceneType::MysteryBoxScene;
    case 10:
      return SceneType::QuestScene;
    case 11:
      return SceneType::AuctionScene;
    case 12:
      return SceneType::MiniGamesScene;
    default:
      return SceneType::None;
  }
}

void HomeModuleCell::Load(const Modules& module) {
  moduleName = Markup::Escape(module.nm.toUpper());
  moduleId = module.mod_id;
  isLocked = module.isLocked;
  level = module.level;
  emit changed();
}

void HomeModuleCell::OnSelectCell() {
  if (OnBoardingView::IsOver() && !isLocked && GetModuleType(moduleId) != SceneType::None)
    SceneController::Get()->SwitchScene(GetModuleType(moduleId));
}
