#pragma once
#include "shell/offers/offer_list.h"

// The battle packs that are for sale. After buying one, the user starts a battle with it at once.
class PackwarOfferList : public OfferList {
  Q_OBJECT
  QML_ELEMENT

 public:
  using OfferList::OfferList;
  void Buy(const OfferPurchase& order, const Callback<bool>& ended) override;
  void OnDeclined(const OfferPurchase& order) override;
};
