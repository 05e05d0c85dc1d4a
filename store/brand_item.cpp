#include "store/brand_item.h"

#include "engine/markup.h"

void BrandItem::SetData(const BrandDetail& brand) {
  brandName->SetText(Markup::Escape(brand.brand_name));
  image->Load(brand.abs_brand_image_url);
}
