#include "shell/navigation/android_back.h"

#include <QCoreApplication>
#include <ranges>

#include "engine/scenes.h"
#include "engine/stage.h"
#include "shell/game_manager.h"
#include "shell/navigation/back_handler.h"
#include "shell/navigation/leave.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/ui/phone_notice.h"

AndroidBack::AndroidBack(QObject* parent) : QObject(parent) {
  Stage::Get()->onBack.Listen({this, [this] { OnBack(); }});
}

static void Close(BackHandler* handler) {
  if (!handler->backSound.isEmpty()) PlaySoundManager::PlaySound(handler->backSound);
  handler->OnBack();
}

void AndroidBack::OnBack() {
  const QList<QQuickItem*> items = Stage::Get()->Canvas()->childItems();
  for (QQuickItem* item : items | std::views::reverse)
    if (auto* notice = qobject_cast<PhoneNotice*>(item)) return notice->Close();
  if (BackHandler* handler = BackHandler::Find(BackPriority::Device)) return handler->OnBack();
  const GameManager* game = GameManager::GetInstance();
  if (!game || !game->IsGameLaunched()) return;
  UIManager* ui = UIManager::Instance();
  AlertViewController* alerts = ui->alertViewController;

  for (BackPriority priority : {BackPriority::SignIn, BackPriority::Landing})
    if (BackHandler* handler = BackHandler::Find(priority))
      return alerts->CurrentAlertView() ? alerts->RemoveAlertWithoutCallBack() : Close(handler);
  if (IsUserInTutorial()) return;
  if (alerts->CurrentAlertView()) return alerts->RemoveAlertWithoutCallBack();
  TopPanel* bar = ui->UINatigationController->topPanel;
  if (Scenes::Get()->Root(int(SceneType::Transition)) || game->IsLoaderIsRunning()) return;
  if (BackHandler* busy = BackHandler::Find(BackPriority::Busy)) return busy->OnBack();
  for (int priority = int(BackPriority::VIP); priority <= int(BackPriority::PopUp); ++priority)
    if (BackHandler* handler = BackHandler::Find(BackPriority(priority))) {
      // Close articles through the top bar's left button, because this also updates the button's icon.
      return priority == int(BackPriority::Article) && bar ? bar->LeftButtonAction() : Close(handler);
    }

  if (!bar || ui->GetCurrentScreenID() == ScreenId::None) return;
  if (bar->isNotificationShowing) return bar->OnTapAction();
  if (ui->GetSubViewCount() == 0) return QuitGame();
  bar->LeftButtonAction();
}

void AndroidBack::QuitGame() {
  ConfirmOverScreen("Quit Game", "Do you want to quit the game?", {"CANCEL", "OK"},
                    {qApp, [] { QCoreApplication::quit(); }});
}
