#pragma once
#include "api/models/store_item.h"
#include "engine/label.h"
#include "shell/ui/remote_image_behaviour.h"
#include "shell/ui/table_view_cell.h"

// One of the user's packs, which waits to be opened.
class InventoryPackItem : public TableViewCell {
  Q_OBJECT
  QML_ELEMENT
  PART(RemoteImageBehaviour, packIcon)
  PART(Label, packName)
  PART(Label, description)
  Q_PROPERTY(QString action MEMBER action_ NOTIFY changed)  // what its button says

 public:
  using TableViewCell::TableViewCell;
  void Load(const PackDetail& pack, const Callback<const PackDetail&>& tapped,
            const QString& action = "OPEN");
  Q_INVOKABLE void TapAction() { tapped_(PackDetail(pack_)); }  // a copy: the cell may be filled anew

 signals:
  void changed();

 private:
  PackDetail pack_;
  QString action_;
  Callback<const PackDetail&> tapped_;
};
