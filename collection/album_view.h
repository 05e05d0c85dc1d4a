#pragma once
#include "collection/collection_view.h"
#include "shell/navigation/scene_type.h"
#include "shell/navigation/tab_bar_animation_handler.h"

// The album screen. Its tabs show the user's collections, their wishlist and vault, all of their cards, and
// their unopened packs.
class AlbumView : public GeneralBase {
  Q_OBJECT
  QML_ELEMENT
  PART(TabBarAnimationHandler, tabBarAnimationHandler)
  // the first tab's content; hidden, but not destroyed, while another tab is open
  PART(CollectionView, collectionView)
  // Contains the current tab's content, which is created when the tab is opened. Empty while the first tab is
  // open, because that tab's content is `collectionView`.
  PART(QQuickItem, page)
  Q_PROPERTY(int packs MEMBER mInventorPacksCount NOTIFY changed)

 public:
  void CheckForInventoryPacks();

  void OnOpened(const QVariantMap& data) override;
  void OnRemoveLastSubView() override;
  void ReturnToStart() override;

 protected:
  void OnCreated() override;
  void OnActivated() override { CheckForInventoryPacks(); }

 private:
  void SelectTab(int tab);

  int currentTab = AlbumTab::Collections;  // the tab to open first
  int mInventorPacksCount = 0;
};
