#include "store/store_box_item.h"

#include "engine/markup.h"

void StoreBoxItem::SetData(const BoxData& box, StoreShelf* shelf) {
  description = Markup::Escape(box.box_description);
  icon->Load(box.abs_side1_image_url);
  SetOffer(StoreOffer(box), shelf);
}
