#pragma once
#include "shell/navigation/pop_up_view.h"

// Selects the packs to offer: those with cards from a certain sub-collection, or those for contests.
struct PackFilter {
  enum Kind { Regular, Dynamic, ContestPacks };
  Kind packType = Regular;
  QString collection_id = {}, group_id = {};
  bool isChaseCard = true;  // true for packs with cards from `collection_id`, false for contest packs
  Callback<const QString&, double> bought = {};  // receives the name and price of each pack bought
};

// The pop-up for buying packs, which can open on top of any screen. Implemented in the store module.
class PacksPopUp : public PopUpView {
  Q_OBJECT
 public:
  PacksPopUp() : PopUpView(BackPriority::Shop) {}
  virtual void SetView(const QString& drivenFrom, const PackFilter& wanted, Callback<> shown) = 0;
};

// Opens the pop-up. `drivenFrom` names the screen that opened it, for analytics. `shown` is called once the
// packs have loaded, so that the caller can close the screen behind the pop-up.
void ShowPacksPopUp(const QString& drivenFrom, const PackFilter& wanted, Callback<> shown = {});
