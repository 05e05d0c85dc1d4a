#pragma once
#include "shell/ui/card_face.h"
#include "shell/ui/table_view_cell.h"

// A card on somebody's profile.
class ProfileCardCell : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(CardFace, face)

 public:
  using TableViewCell::TableViewCell;
  void Load(const Card& card);
};
