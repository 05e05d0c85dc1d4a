#include "packwars/packwar_userbattle_view.h"

#include "packwars/packwars_view_controller.h"

void PackwarUserbattleView::FetchPendingBattleInfo() {}

void PackwarUserbattleView::GetSummary(const QString&, bool) {}

void PackwarUserbattleView::OnStartTapAction() { PackwarsViewController::Get()->ShowStore("StartBattle"); }
