#pragma once
#include "store/offer_list.h"

// The battle packs for sale. Buying one starts a battle with it right away.
class PackwarOfferList : public OfferList {
  Q_OBJECT
  QML_ELEMENT

 public:
  using OfferList::OfferList;
  void Buy(const OfferPurchase& order, const Callback<bool>& ended) override;
  void OnDeclined(const OfferPurchase& order) override;
};
