#pragma once
#include "shell/navigation/base_view.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// Shows all users' auctions on two tabs, FEATURED and ALL.
class AuctionSubTabs : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBar)

 protected:
  void OnCreated() override;
  void OnActivated() override;
};
