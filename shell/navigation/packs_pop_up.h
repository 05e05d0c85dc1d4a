#pragma once
#include "shell/navigation/base_view.h"

// Selects the packs that the pop-up offers: packs with cards of a certain sub-collection, or packs for a
// contest.
struct PackFilter {
  enum Kind { Regular, Dynamic, ContestPacks };
  Kind packType = Regular;
  QString collection_id = {}, group_id = {};
  bool isChaseCard = true;                       // only packs that can contain a card the user doesn't have
  Callback<const QString&, double> bought = {};  // receives the name and price of each pack bought
};

// The pop-up that sells packs on top of any screen. The store module implements it.
class PacksPopUp : public BaseView {
  Q_OBJECT
 public:
  virtual void SetView(const QString& drivenFrom, const PackFilter& wanted, Callback<> shown) = 0;
};

// Opens the pop-up. `drivenFrom` names the screen that opened it, for analytics. `shown` is called once the
// pop-up is visible, so that the caller can close what is below it.
void ShowPacksPopUp(const QString& drivenFrom, const PackFilter& wanted, Callback<> shown = {});
