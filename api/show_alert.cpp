#include "api/show_alert.h"

#include "shell/navigation/ui_manager.h"

void ShowAlert(const QString& title, const QString& message, Callback<> ok) {
  // Without screens there is nobody to tell.
  if (UIManager* ui = UIManager::Instance())
    ui->alertViewController->CreateAlert(title, message, AlertType::Information, {"OK"},
                                         {ok.Owner(), [ok](bool) { ok(); }});
}
