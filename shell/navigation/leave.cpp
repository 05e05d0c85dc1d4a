#include "shell/navigation/leave.h"

#include "api/me.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/ui_manager.h"

bool IsUserInTutorial() {
  const GameManager* game = GameManager::GetInstance();
  return !game || !Me().HasFinishedTour() || BackHandler::Find(BackPriority::Tutorial);
}

bool IsBarPartEnabled(BarPart part) {
  const auto screens = UIManager::Instance()->UINatigationController->ActiveScreens();
  return !IsUserInTutorial() && !BackHandler::Find(BackPriority::Busy) && !screens.isEmpty() &&
         std::ranges::all_of(screens, [part](BaseView* screen) { return screen->CanUse(part); });
}

LeaveQuestion AskToDiscard(BarPart part, const QString& text) {
  const bool opensPopUp = part == BarPart::Coins || part == BarPart::Level;
  if (opensPopUp || text.trimmed().isEmpty()) return {};
  return {"CONFIRM", "YOUR MESSAGE HASN'T BEEN SENT. LEAVE ANYWAY?"};
}

void ConfirmOverScreen(const QString& title, const QString& text, const QStringList& buttons,
                       Callback<> yes) {
  Confirm(title, text, buttons, std::move(yes),
          {.isLeftDefault = true, .cover = UIManager::Instance()->UINatigationController->Cover()});
}

static void LeaveScreens(const QList<BaseView*>& screens, BarPart part, std::function<void()> go) {
  LeaveQuestion question;
  for (BaseView* screen : screens)
    if (screen && question.text.isEmpty()) question = screen->AskBeforeLeaving(part);
  if (question.text.isEmpty()) return go();

  const auto leave = [question, go = std::move(go)] {
    if (question.onLeave) question.onLeave();
    go();
  };
  ConfirmOverScreen(question.title, question.text, {question.stay, question.leave},
                    {question.asker ? question.asker : UIManager::Instance()->CurrentView(), leave});
}

void LeaveAfterConfirming(BarPart part, std::function<void()> go) {
  const NavigationController* screens = UIManager::Instance()->UINatigationController;
  if (part == BarPart::Back) return LeaveScreens(screens->ActiveScreens(), part, std::move(go));
  LeaveScreens(screens->SubScreens() << screens->CurrentView(), part, std::move(go));
}

void LeaveSubScreens(std::function<void()> go) {
  LeaveScreens(UIManager::Instance()->UINatigationController->SubScreens(), BarPart::Tab, std::move(go));
}
