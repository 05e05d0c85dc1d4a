#include "shell/navigation/leave.h"

#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_stop.h"
#include "shell/navigation/ui_manager.h"

bool IsUserGuided() {
  const GameManager* game = GameManager::GetInstance();
  return !game || game->dataHandler->User().on_boarding_v2 == 0 || BackStop::Find(BackOrder::Lesson);
}

void AskOverScreen(AlertModel model) {
  UIManager* ui = UIManager::Instance();
  if (BaseView* screen = ui->CurrentView()) {
    screen->SetCovered(true);
    model.gone = {screen, [screen] { screen->SetCovered(false); }};
  }
  ui->alertViewController->CreateAlert(std::move(model));
}

void Leave(BarPart part, std::function<void()> go) {
  UIManager* ui = UIManager::Instance();
  LeaveQuestion question;
  for (QQuickItem* screen :
       {static_cast<QQuickItem*>(ui->CurrentView()), ui->UINatigationController->TopSubview()})
    if (auto* rules = dynamic_cast<ScreenRules*>(screen); rules && question.text.isEmpty())
      question = rules->AskBeforeLeaving(part);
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
