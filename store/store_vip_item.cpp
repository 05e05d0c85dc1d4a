#include "store/store_vip_item.h"

#include "engine/markup.h"

void StoreVIPItem::SetData(const VIPData& item, StoreShelf* shelf) {
  // A box has no back on which the rest could stand.
  const bool isBox = item.type == StoreItemType::Boxes;
  description = isBox ? Markup::Escape(item.description) : Shorten(item.description);
  longDescription = isBox ? QString() : Markup::Escape(item.long_description);
  SetOffer(StoreOffer(item), shelf);
}
