#pragma once
#include "packwars/packwar_offer_list.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "store/inventory_pack_item.h"

// The battle pack store, with a second tab for packs that the user owns but hasn't played yet. Choosing a
// pack starts a battle.
class PackwarStoreView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabs)
  PART(PackwarOfferList, offerList)
  PART(TableView, inventory)
  Q_PROPERTY(int badge MEMBER badge_ NOTIFY changed)  // number of packs that the user hasn't played yet

 public:
  enum Tab { Store, Inventory, kTabs };
  static void Open(const QString& drivenFrom);

 protected:
  void OnCreated() override;

 private:
  void FillOfferList();
  void Fight(const PackDetail& pack);
  GridAdapter<PackDetail, InventoryPackItem> packs_;
  int badge_ = -1;  // -1 until loaded
};
