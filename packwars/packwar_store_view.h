#pragma once
#include "packwars/packwar_shelf.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "shell/shelf/inventory_pack_item.h"

// Packs for battles: the store's, and those that the user has but hasn't fought with. Whichever he takes goes
// to PackwarsViewController::StartBattle.
class PackwarStoreView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabs)
  PART(PackwarShelf, shelf)
  PART(TableView, inventory)
  PART(QQuickItem, noData)                            // he has none
  Q_PROPERTY(int badge MEMBER badge_ NOTIFY changed)  // how many wait for him

 public:
  enum Tab { Store, Inventory, kTabs };
  static void Open(const QString& drivenFrom);

 signals:
  void changed();

 protected:
  void OnCreated() override;

 private:
  void FillShelf();
  void Fight(const PackDetail& pack);
  GridAdapter<PackDetail, InventoryPackItem> packs_;
  int badge_ = -1;  // not known yet
};
