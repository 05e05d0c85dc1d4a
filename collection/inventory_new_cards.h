#pragma once
#include "api/models/card.h"
#include "collection/small_card_cell.h"
#include "shell/navigation/pop_up_view.h"
#include "shell/ui/grid_adapter.h"

// What came out of a pack, dealt card by card; the best one comes last.
class InventoryNewCards : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(TableView, tableView)

 public:
  static void Open(const std::vector<Card>& cards);

 private:
  void DealNext();

  std::vector<Card> cards;
  GridAdapter<Card, SmallCardCell> items;
  Frames::Id dealing = 0;
};
