#pragma once
#include "shell/navigation/general_base.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The user's cards: his albums with their collections, what he wishes for and keeps safe, all cards, and the
// packs that he hasn't opened yet.
class AlbumView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(QQuickItem, page)  // what the open tab shows

 public:
  enum Tab { Collections, Starred, AllCards, Inventory };

  void OnOpened(const QVariantMap& data) override;
  void ReturnToStart() override { tabBarAnimationHandler->OpenTab(Collections); }

 protected:
  void OnCreated() override;

 private:
  void SelectTab(int tab);
  int currentTab = Collections;
};
