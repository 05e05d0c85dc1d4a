#include "shell/navigation/leave.h"

#include "api/me.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/ui_manager.h"

bool IsUserGuided() {
  const GameManager* game = GameManager::GetInstance();
  return !game || Me().on_boarding_v2 == 0 || BackStop::Find(BackOrder::Lesson);
}

bool Reacts(BarPart part) {
  const auto screens = UIManager::Instance()->UINatigationController->RulingScreens();
  return !IsUserGuided() && !BackStop::Find(BackOrder::Busy) && !screens.isEmpty() &&
         std::ranges::all_of(screens, [part](BaseView* screen) { return screen->CanUse(part); });
}

void AskOverScreen(AlertModel model) {
  UIManager* ui = UIManager::Instance();
  model.cover = ui->UINatigationController->Cover();
  ui->alertViewController->CreateAlert(std::move(model));
}

void Leave(BarPart part, std::function<void()> go) {
  UIManager* ui = UIManager::Instance();
  LeaveQuestion question;
  for (BaseView* screen : ui->UINatigationController->RulingScreens())
    if (question.text.isEmpty()) question = screen->AskBeforeLeaving(part);
  if (question.text.isEmpty()) return go();

  AlertModel model;
  model.title = question.title;
  model.description = question.text;
  model.alertType = AlertType::Confirmation;
  model.buttonTitles = {question.stay, question.leave};
  model.buttonTapped = {ui->CurrentView(), [question, go = std::move(go)](bool leave) {
                          if (!leave) return;
                          if (question.onLeave) question.onLeave();
                          go();
                        }};
  AskOverScreen(std::move(model));
}
