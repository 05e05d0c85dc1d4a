#pragma once
#include "shell/shelf/shelf.h"

// The battle packs that are for sale. After buying one, the user starts a battle with it at once.
class PackwarShelf : public Shelf {
  Q_OBJECT
  QML_ELEMENT

 public:
  using Shelf::Shelf;
  void Sell(const ShelfOrder& order, const Callback<bool>& ended) override;
  void OnDeclined(const ShelfOrder& order) override;
};
