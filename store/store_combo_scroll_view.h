#pragma once
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"
#include "store/store_combo_item.h"

// A pop-up that sells the kind of covers that the user needs for the card hunt. It can be opened from any
// screen.
class StoreComboScrollView : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  StoreComboScrollView() : PopUpView(BackPriority::Shop) {}
  // Calls `closed` when the pop-up closes, or right away if it can't be opened. CoverType::none offers both
  // types of covers.
  static void Open(CoverType wanted, Callback<> closed = {});
  Q_INVOKABLE void OnCloseButtonAction();
  void OnBack() override { OnCloseButtonAction(); }

  // Emitted after a purchase, with the number of covers bought.
  inline static Event<const CoverAttributes&> OnCoversBought;

 private:
  GridAdapter<ComboDetail, StoreComboItem> combos;
  Callback<> closed_;
};
