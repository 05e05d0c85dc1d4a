#pragma once
#include "shell/navigation/covers_pop_up.h"
#include "shell/ui/grid_adapter.h"
#include "store/store_combo_item.h"

// A pop-up that sells the kind of covers that the user needs for the card hunt. It can be opened from any
// screen.
class StoreComboScrollView : public CoversPopUp {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
 public:
  void SetView(const QString& drivenFrom, CoverType wanted, Callback<> closed) override;
  Q_INVOKABLE void OnCloseButtonAction();
  void OnBack() override { OnCloseButtonAction(); }

 private:
  GridAdapter<ComboDetail, StoreComboItem> combos;
  Callback<> closed_;
};
