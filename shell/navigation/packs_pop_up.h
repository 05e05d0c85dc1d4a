#pragma once
#include "shell/navigation/base_view.h"

// Which packs are offered: those of a sub-collection that can hold a card the user lacks, or of a contest.
struct PacksWanted {
  enum Kind { Regular, Dynamic, ContestPacks };
  Kind packType = Regular;
  QString collection_id = {}, group_id = {};
  bool isChaseCard = true;                       // only packs with something that he lacks
  Callback<const QString&, double> bought = {};  // hears the name and the price of what he has bought
};

// Where packs are sold over any screen; the store draws and fills it.
class PacksPopUp : public BaseView {
  Q_OBJECT
 public:
  virtual void SetView(const QString& drivenFrom, const PacksWanted& wanted, Callback<> shown) = 0;
};

// `drivenFrom` says who opened it. Once it is on the screen it says so, for what lies below to close.
void ShowPacksPopUp(const QString& drivenFrom, const PacksWanted& wanted, Callback<> shown = {});
