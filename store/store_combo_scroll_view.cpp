#include "store/store_combo_scroll_view.h"

#include "api/api_handler.h"
#include "shell/play_sound_manager.h"

void StoreComboScrollView::SetView(const QString&, CoverType wanted, Callback<> closed) {
  PlaySoundManager::PlaySound(ESoundEffect::generic_popup);
  closed_ = closed;
  combos.keep = [wanted](const ComboDetail& combo) {
    return wanted == CoverType::none || (wanted == CoverType::baseCove ? combo.b_cvrs : combo.i_cvrs) > 0;
  };
  combos.fetch = [this](const auto& page) {
    const auto answer = [page](bool success, int, int, const std::vector<ComboDetail>& combos) {
      page.Answer(success, combos, false);
    };
    APIHandler::GetInstance()->GetStoreForCovers("0", {this, answer});
  };
  combos.Show(tableView,
              [](StoreComboItem* cell, ComboDetail& combo, int) { cell->SetDataForCombos(combo); });
  combos.Restart();
}

void StoreComboScrollView::OnCloseButtonAction() {
  std::exchange(closed_, {})();
  Destroy(this);
}
