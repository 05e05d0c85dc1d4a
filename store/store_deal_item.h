#pragma once
#include "api/models/store.h"
#include "store/flip_cell.h"

// Several things for one price, for a while.
class StoreDealItem : public FlipCell {
  Q_OBJECT
  QML_ELEMENT
 public:
  using FlipCell::FlipCell;
  void SetDealData(const StoreDealData& deal, const QString& drivenFrom);
};
