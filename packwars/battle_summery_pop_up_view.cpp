#include "packwars/battle_summery_pop_up_view.h"

void BattleSummeryPopUpView::Open(const WarDetails&, bool, Callback<bool>) {
  PopUpView::Open<BattleSummeryPopUpView>("Prefabs/Views/BattlePopUp");
}
