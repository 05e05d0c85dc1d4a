#include "store/store_offer_list.h"

#include "store/store_item_purchase.h"

void StoreOfferList::Buy(const OfferPurchase& order, const Callback<bool>& ended) {
  StoreItemPurchase{order}.Start(ended);
}

void StoreOfferList::OnDeclined(const OfferPurchase& order) { StoreItemPurchase{order}.Report("Cancel"); }
