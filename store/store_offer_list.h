#pragma once
#include "store/offer_list.h"

// A list of packs and boxes for sale. Opens them right after the purchase.
class StoreOfferList : public OfferList {
  Q_OBJECT
  QML_ELEMENT

 public:
  using OfferList::OfferList;
  void Buy(const OfferPurchase& order, const Callback<bool>& ended) override;
  void OnDeclined(const OfferPurchase& order) override;
};
