#include "store/inventory_pack_item.h"

#include "engine/markup.h"

void InventoryPackItem::Load(const PackDetail& pack, const Callback<const PackDetail&>& tapped,
                             const QString& action) {
  pack_ = pack;
  tapped_ = tapped;
  action_ = action;
  packName_ = Markup::Escape(pack.pack_name);
  description_ = Markup::Escape(pack.pack_description);
  packIcon->Load(pack.abs_pack_image_url);
  emit changed();
}
