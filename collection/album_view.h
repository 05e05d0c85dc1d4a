#pragma once
#include "collection/collection_view.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The user's cards: his albums with their collections, what he wishes for and keeps safe, all cards, and the
// packs that he hasn't opened yet.
class AlbumView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  PART(CollectionView, collectionView)  // the first tab keeps its place while others are open
  PART(QQuickItem, page)                // what another tab shows
  Q_PROPERTY(int packs MEMBER mInventorPacksCount NOTIFY packsChanged)

 public:
  void CheckForInventoryPacks();

  void OnOpened(const QVariantMap& data) override;
  void OnRemoveLastSubView() override;
  void ReturnToStart() override;

 signals:
  void packsChanged();

 protected:
  void OnCreated() override;
  void OnActivated() override { CheckForInventoryPacks(); }

 private:
  void SelectTab(int tab);

  int currentTab = AlbumTab::Collections;  // the first to be opened
  int mInventorPacksCount = 0;
};
