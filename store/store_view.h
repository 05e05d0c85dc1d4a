#pragma once
#include "engine/frames.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "store/store_page.h"

// The store, with tabs for packs, boxes, coins, VIP items and deals. The tabs keep their state when the user
// switches between them.
class StoreView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(QQuickItem, page)  // parent of the tabs' pages

 public:
  void OnOpened(const QVariantMap& data) override;
  void OnVIPStatusChanged(bool isVIPEnabled) override;
  bool CanUse(BarPart part) override;
  void ReturnToStart() override;
  Q_INVOKABLE void FreeCoinButtonAction();

 protected:
  void OnCreated() override;

 private:
  void SelectTab(int tab);
  StorePage* CreatePage(int tab);
  void OfferVIP();
  void RefreshTableView();

  QPointer<StorePage> pages[StoreTab::kTabs];  // `nullptr` until the tab is first opened
  QString drivenFrom;
  Others deepLinkData;  // may name an item to highlight in the first tab that opens
  Frames::Id vipOffer = 0;
  bool isVIPKnown = false, vipFirstTime = true;
};
