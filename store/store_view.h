#pragma once
#include "engine/frames.h"
#include "shell/navigation/general_base.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "store/store_page.h"

// The store: packs, boxes, coins, what is for VIPs, and deals. A tab keeps what it shows while the player
// looks at another one.
class StoreView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(QQuickItem, page)  // where each tab's page stands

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

  QPointer<StorePage> pages[StoreTab::kTabs];  // none: nobody has looked at it yet
  QString drivenFrom;
  Others deepLinkData;  // for the tab that opens first
  Frames::Id vipOffer = 0;
  bool isVIPKnown = false, vipFirstTime = true;
};
