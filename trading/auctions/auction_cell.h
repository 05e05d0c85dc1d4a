#pragma once
#include "api/models/auction.h"
#include "engine/label.h"
#include "shell/ui/table_view_cell.h"

class AuctionListView;

class AuctionCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(Label, nameText)
 public:
  using TableViewCell::TableViewCell;
  void Load(const AuctionData& auction, AuctionListView* list);
  Q_INVOKABLE void OnTapAction();

 private:
  AuctionData auction_;
  QPointer<AuctionListView> list_;
};
