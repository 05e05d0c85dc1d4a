#pragma once
#include "shell/navigation/base_view.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// What is for sale: the featured auctions, and all of them.
class AuctionSubTabs : public BaseView {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBar)

 protected:
  void OnCreated() override;
  void OnActivated() override;
};
