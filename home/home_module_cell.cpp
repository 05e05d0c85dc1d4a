#include "home/home_module_cell.h"

#include "api/me.h"
#include "engine/markup.h"
#include "engine/tween.h"
#include "home/on_boarding_view.h"
#include "shell/find_module.h"
#include "shell/navigation/main_screens.h"
#include "shell/navigation/scene_controller.h"
#include "shell/play_sound_manager.h"

SceneType HomeModuleCell::GetModuleType(int mod_id) {
  const auto screen = std::ranges::find(kMainScreens, mod_id, &MainScreen::module);
  return screen == std::end(kMainScreens) ? SceneType::None : screen->scene;
}

void HomeModuleCell::Load(const Modules& module, bool isStillNew) {
  model = module;
  isNew = isStillNew;
  emit changed();
}

QString HomeModuleCell::ModuleName() const { return Markup::Escape(model.nm.toUpper()); }

// During the tour for new users, activities are locked even if the user's level is high enough. Their tiles
// then say "UNLOCKS SOON" instead of naming a level.
QString HomeModuleCell::PlayNowText() const {
  if (!model.isLocked) return "PLAY NOW";
  return model.level > Me().score.level ? "UNLOCKS AT LEVEL " + QString::number(model.level) : "UNLOCKS SOON";
}

void HomeModuleCell::PopIn(double delay) {
  setScale(0.5);
  setOpacity(0);
  Tween::Scale(this, 1, 0.3).Ease(QEasingCurve::OutBack).After(delay);
  Tween::Fade(this, 1, 0.2).After(delay);
}

void HomeModuleCell::PlayUnlockAnimation(Callback<> done) {
  onUnlocked = std::move(done);
  PlaySoundManager::PlaySound(ESoundEffect::module_unlock);
  animator->Play("Unlock");
}

void HomeModuleCell::OnAnimationCompleted() {
  isNew = false;
  emit changed();
  std::exchange(onUnlocked, {})();
}

void HomeModuleCell::OnSelectCell() {
  const SceneType scene = GetModuleType(model.mod_id);
  if (!OnBoardingView::IsOver() || scene == SceneType::None) return;
  setEnabled(false);
  SceneController::Get()->SwitchScene(scene);
}

void HomeModuleCell::OnLockedButtonAction() {
  if (OnBoardingView::IsOver()) ShowUnlockTip(model);
}
