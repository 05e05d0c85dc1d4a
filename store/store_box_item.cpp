#include "store/store_box_item.h"

#include "engine/markup.h"

void StoreBoxItem::SetData(const BoxData& box, StoreShelf* shelf) {
  description = Markup::Escape(box.box_description);
  SetOffer(StoreOffer(box), shelf);
}
