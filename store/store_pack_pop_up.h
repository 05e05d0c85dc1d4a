#pragma once
#include "shell/navigation/packs_pop_up.h"
#include "store/store_offer_list.h"

// A pop-up with packs that may contain the cards the user is looking for. It can be opened from any screen.
class StorePackPopUp : public PacksPopUp {
  Q_OBJECT
  QML_ELEMENT
  PART(StoreOfferList, packs)
 public:
  void SetView(const QString& drivenFrom, const PackFilter& wanted, Callback<> shown) override;
};
