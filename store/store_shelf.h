#pragma once
#include "shell/shelf/shelf.h"

// Packs and boxes, which are opened at once.
class StoreShelf : public Shelf {
  Q_OBJECT
  QML_ELEMENT

 public:
  using Shelf::Shelf;
  void Sell(const ShelfOrder& order, const Callback<bool>& ended) override;
  void OnDeclined(const ShelfOrder& order) override;
};
