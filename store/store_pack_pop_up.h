#pragma once
#include "shell/navigation/back_stop.h"
#include "shell/navigation/packs_pop_up.h"
#include "store/store_shelf.h"

// Sells packs on top of any screen: the ones that may contain the cards the user is looking for.
class StorePackPopUp : public PacksPopUp, public BackStop {
  Q_OBJECT
  QML_ELEMENT
  PART(StoreShelf, packs)
 public:
  StorePackPopUp() : BackStop(BackOrder::Shop) {}
  void SetView(const QString& drivenFrom, const PacksWanted& wanted, Callback<> shown) override;
  Q_INVOKABLE void OnCloseButtonAction() { Destroy(this); }
  void OnBack() override { OnCloseButtonAction(); }
};
