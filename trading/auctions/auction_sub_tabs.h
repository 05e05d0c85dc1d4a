#pragma once
#include "shell/navigation/base_view.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The auctions of all users, in two tabs: featured auctions and all auctions.
class AuctionSubTabs : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBar)

 protected:
  void OnCreated() override;
  void OnActivated() override;
};
