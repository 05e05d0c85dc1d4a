#include "collection/album_view.h"

#include "engine/templates.h"

void AlbumView::OnOpened(const QVariantMap& data) {
  const int tab = data.value("loadTab").toInt();
  currentTab = tab >= Collections && tab <= Inventory ? tab : Collections;
}

void AlbumView::OnCreated() {
  tabBarAnimationHandler->tabAction = {this, [this](int tab) { SelectTab(tab); }};
  Frames::Next(this, [this] { tabBarAnimationHandler->OpenTab(currentTab); });
}

void AlbumView::SelectTab(int tab) {
  static constexpr const char* panels[] = {"Prefabs/Album/CollectionsPanel", "Prefabs/Album/StarredPanel",
                                           "Prefabs/Album/CardsViewPanel", "Prefabs/Album/InventoryPanel"};
  for (QQuickItem* old : page->childItems()) Destroy(old);
  if (!Templates::Exists(panels[tab])) return;
  if (QQuickItem* panel = Templates::Create(panels[tab], page)) Fill(panel, page);
}
