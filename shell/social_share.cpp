#include "shell/social_share.h"

#include <QClipboard>
#include <QGuiApplication>

#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/ui_manager.h"

void SocialShare::ShareInfoOnly(const QString& text, const QString& /*subject*/) {
  QGuiApplication::clipboard()->setText(text);
  UIManager::Instance()->alertViewController->CreateAlert(
      "READY TO SHARE", "Your message is copied. Paste it wherever you write to your friends.",
      AlertType::Information, {"OK"});
}
