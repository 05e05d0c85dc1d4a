#pragma once
#include "api/models/store_item.h"
#include "engine/label.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

class InventoryPackView;

// One pack that waits to be opened.
class InventoryPackItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, packIcon)
  PART(Label, packName)
  PART(Label, description)

 public:
  using TableViewCell::TableViewCell;
  void Load(const PackDetail& pack, InventoryPackView* owner);
  Q_INVOKABLE void TapAction();

 private:
  PackDetail Item;
  QPointer<InventoryPackView> view;
};
