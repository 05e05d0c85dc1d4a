#include "packwars/packwar_store_view.h"

#include "shell/navigation/ui_manager.h"

void PackwarStoreView::Open(const QString&) {
  UIManager::Instance()->CreateSubScreen<PackwarStoreView>("Prefabs/Views/PackWarStoreViewPanel");
}
