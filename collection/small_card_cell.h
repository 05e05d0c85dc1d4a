#pragma once
#include "api/models/card.h"
#include "collection/card_use.h"
#include "shell/ui/card_face.h"

// The one card of every grid: TableView { cell: "Prefabs/Album/SmallCardCell" }
class SmallCardCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)

 public:
  using TableViewCell::TableViewCell;
  // A card with isDummy set is a tile that sells packs.
  void LoadNew(const Card& card, int index, const CardUse& use = {}, bool isFront = true);
  void ShowFlipAnimation();  // turns a card that the user has
  Q_INVOKABLE void TapAction();

  Card Item;

 protected:
  int index = 0;
  CardUse use;
};
