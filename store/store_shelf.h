#pragma once
#include "shell/shelf/shelf.h"

// An offer list of packs and boxes, which open right after the purchase.
class StoreShelf : public Shelf {
  Q_OBJECT
  QML_ELEMENT

 public:
  using Shelf::Shelf;
  void Sell(const ShelfOrder& order, const Callback<bool>& ended) override;
  void OnDeclined(const ShelfOrder& order) override;
};
