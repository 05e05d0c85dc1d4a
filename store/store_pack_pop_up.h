#pragma once
#include "shell/navigation/pop_up_view.h"
#include "store/store_offer_list.h"

// Selects the packs to offer: those with cards from a certain sub-collection, or those for contests.
struct PackFilter {
  enum Kind { Regular, Dynamic, ContestPacks };
  Kind packType = Regular;
  QString collection_id = {}, group_id = {};
  Callback<const QString&, double> bought = {};  // receives the name and price of each pack bought
};

// A pop-up with packs that may contain the cards the user is looking for. It can be opened from any screen.
class StorePackPopUp : public PopUpView {
  Q_OBJECT
  QML_ELEMENT
  PART(StoreOfferList, packs)
 public:
  StorePackPopUp() : PopUpView(BackPriority::Shop) {}
  // `drivenFrom` names the screen that opens the pop-up, for analytics. `shown` is called once the packs have
  // loaded, so that the caller can close the screen behind the pop-up.
  static void Open(const QString& drivenFrom, const PackFilter& wanted, const Callback<>& shown = {});
};
