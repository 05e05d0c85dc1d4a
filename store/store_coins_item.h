#pragma once
#include "api/models/store.h"
#include "shell/ui/table_view_cell.h"

// Coins for money.
class StoreCoinsItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
 public:
  using TableViewCell::TableViewCell;
  void SetData(const CoinsBundle& bundle, const QString& drivenFrom);
};
