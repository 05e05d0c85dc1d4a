#include "store/store_pack_item.h"

#include "engine/markup.h"

void StorePackItem::SetData(const PackDetail& pack, StoreShelf* shelf) {
  description = Shorten(pack.pack_description);
  longDescription = Markup::Escape(pack.pack_long_description);
  SetOffer(StoreOffer(pack), shelf);
}
