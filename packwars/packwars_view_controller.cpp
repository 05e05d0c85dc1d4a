#include "packwars/packwars_view_controller.h"

#include "packwars/packwar_store_view.h"
#include "shell/navigation/ui_manager.h"

PackwarsViewController* PackwarsViewController::Get() {
  return qobject_cast<PackwarsViewController*>(UIManager::Instance()->CurrentView());
}

void PackwarsViewController::OnCreated() {
  game_.onCompleted.Listen({this, [this](const QString& battle) { landing->GetSummary(battle, true); }});
  game_.onDismissed.Listen({this, [this] { landing->FetchPendingBattleInfo(); }});
}

void PackwarsViewController::OnOpened(const QVariantMap&) { landing->FetchPendingBattleInfo(); }

void PackwarsViewController::OnRemoveLastSubView() { landing->FetchPendingBattleInfo(); }

void PackwarsViewController::ShowStore(const QString& drivenFrom) { PackwarStoreView::Open(drivenFrom); }

void PackwarsViewController::StartBattle(const PackDetail& pack) {
  UIManager::Instance()->DismissAllSubviews();
  game_.Init(pack);
}

LeaveQuestion PackwarsViewController::AskBeforeLeaving(BarPart) { return {}; }

bool PackwarsViewController::CanUse(BarPart) { return true; }
