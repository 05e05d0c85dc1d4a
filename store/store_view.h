#pragma once
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"
#include "store/store_page.h"

// The store: packs, boxes, coins, what is for VIPs, and deals.
class StoreView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(QQuickItem, body)  // everything but the sub-screens
  PART(QQuickItem, page)  // what the tab shows

 public:
  void OnOpened(const QVariantMap& data) override;
  void OnAddSubView() override { body->setVisible(false); }
  void OnRemoveLastSubView() override { body->setVisible(true); }

 protected:
  void OnCreated() override;

 private:
  void SelectTab(int tab);
  QString drivenFrom;
  Others deepLinkData;
};
