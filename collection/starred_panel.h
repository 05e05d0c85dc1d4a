#pragma once
#include "collection/card_list.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// Shows the user's wishlist, and their vault: the cards that they don't want to trade or sell.
class StarredPanel : public Node {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(CardList, wishlistCardsTableViewPanel)
  PART(CardList, keepsafeCardsTableViewPanel)

 public:
  Q_INVOKABLE void OnInfoButtonAction();

 protected:
  void OnCreated() override;

 private:
  enum Tab { Wishlist, Vault, kTabs };
  void WishListAPI(const CardList::Page& page);
  void KeepsafeAPI(const CardList::Page& page);
};
