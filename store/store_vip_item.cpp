#include "store/store_vip_item.h"

#include "engine/markup.h"

void StoreVIPItem::SetData(const VIPData& item, StoreShelf* shelf) {
  description = Shorten(item.description);
  longDescription = Markup::Escape(item.long_description);
  SetOffer(StoreOffer(item), shelf);
}
