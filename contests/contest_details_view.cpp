#include "contests/contest_details_view.h"

#include "shell/navigation/ui_manager.h"

void ContestDetailsView::Open(const ContestData&, int) {
  UIManager::Instance()->CreateSubScreen<ContestDetailsView>("Prefabs/Contest/ContestDetailsView", 2);
}
