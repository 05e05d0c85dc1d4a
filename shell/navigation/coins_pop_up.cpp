#include "shell/navigation/coins_pop_up.h"

#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"

void ShowCoinsPopUp(const QString& drivenFrom, const QString& section, Callback<bool> closed) {
  UIManager* ui = UIManager::Instance();
  const QString path = QStringLiteral("Prefabs/Store/CoinsPanel_PopUp");
  QQuickItem* canvas = ui->UINatigationController->PopUpCanvas();
  if (!canvas || !Templates::Exists(path)) {
    ui->alertViewController->CreateAlert(QStringLiteral("Information"),
                                         QStringLiteral("Coins will be sold here soon"),
                                         AlertType::Information);
    return closed(false);
  }
  auto* popUp = Templates::Create<CoinsPopUp>(path, canvas);
  if (!popUp) return closed(false);
  Fill(popUp, canvas);
  popUp->SetView(drivenFrom, section, std::move(closed));
}
