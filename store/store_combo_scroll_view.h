#pragma once
#include "shell/navigation/covers_pop_up.h"
#include "shell/ui/grid_adapter.h"
#include "store/store_combo_item.h"

// Covers over any screen, of the kind that is needed.
class StoreComboScrollView : public CoversPopUp {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)
  PART(QQuickItem, wipText)  // says that there are none
 public:
  void SetView(const QString& drivenFrom, CoverType wanted, Callback<> closed) override;
  Q_INVOKABLE void OnCloseButtonAction();
  void OnBack() override { OnCloseButtonAction(); }

 private:
  GridAdapter<ComboDetail, StoreComboItem> combos;
  Callback<> closed_;
};
