#include "shell/navigation/packs_pop_up.h"

#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"

void ShowPacksPopUp(const QString& drivenFrom, const PackFilter& wanted, Callback<> shown) {
  const QString path = QStringLiteral("Prefabs/Views/StorePopUPPanel");
  QQuickItem* canvas = UIManager::Instance()->UINatigationController->PopUpCanvas();
  if (!canvas || !Templates::Exists(path)) return Inform("Information", "Packs are coming soon!");
  auto* popUp = PopUpView::Open<PacksPopUp>(path, canvas);
  if (popUp) popUp->SetView(drivenFrom, wanted, std::move(shown));
}
