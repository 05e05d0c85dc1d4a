#include "collection/inventory_pack_item.h"

#include "collection/inventory_pack_view.h"
#include "engine/markup.h"

void InventoryPackItem::Load(const PackDetail& pack, InventoryPackView* owner) {
  Item = pack;
  view = owner;
  packName->SetText(Markup::Escape(pack.pack_name));
  description->SetText(Markup::Escape(pack.pack_description));
  packIcon->Load(pack.abs_pack_image_url);
}

void InventoryPackItem::TapAction() { view->Open(Item); }
