#pragma once
#include "api/models/store_item.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

// A table cell that shows one of the user's unopened packs, with a button.
class InventoryPackItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, packIcon)
  Q_PROPERTY(QString packName MEMBER packName_ NOTIFY changed)        // escaped
  Q_PROPERTY(QString description MEMBER description_ NOTIFY changed)  // escaped
  Q_PROPERTY(QString action MEMBER action_ NOTIFY changed)            // caption of the button

 public:
  using TableViewCell::TableViewCell;
  void Load(const PackDetail& pack, const Callback<const PackDetail&>& tapped,
            const QString& action = "OPEN");
  // Passes a copy of the pack, because the callback may fill this cell with another pack.
  Q_INVOKABLE void TapAction() { tapped_(PackDetail(pack_)); }

 private:
  PackDetail pack_;
  QString packName_, description_, action_;
  Callback<const PackDetail&> tapped_;
};
