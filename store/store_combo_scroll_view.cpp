#include "store/store_combo_scroll_view.h"

#include "api/api_handler.h"
#include "shell/play_sound_manager.h"

void StoreComboScrollView::Open(CoverType wanted, Callback<> closed) {
  auto* view = PopUpView::Open<StoreComboScrollView>("Prefabs/Views/StoreComboPopUPPanel");
  if (!view) return closed();
  PlaySoundManager::PlaySound(ESoundEffect::generic_popup);
  view->closed_ = std::move(closed);
  view->combos.keep = [wanted](const ComboDetail& combo) {
    return wanted == CoverType::none || (wanted == CoverType::baseCove ? combo.b_cvrs : combo.i_cvrs) > 0;
  };
  view->combos.fetch = [view](const auto& page) {
    const auto answer = [page](bool success, int, int, const std::vector<ComboDetail>& combos) {
      page.Answer(success, combos, false);
    };
    APIHandler::GetInstance()->GetStoreForCovers("0", {view, answer});
  };
  view->combos.Show(view->tableView,
                    [](StoreComboItem* cell, ComboDetail& combo) { cell->SetDataForCombos(combo); });
  view->combos.Restart();
}

void StoreComboScrollView::OnCloseButtonAction() {
  std::exchange(closed_, {})();
  Destroy(this);
}
