#include "collection/album_view.h"

#include "api/api_handler.h"
#include "collection/own_cards.h"
#include "engine/preferences.h"
#include "engine/templates.h"
#include "shell/game_manager.h"
#include "shell/navigation/scene_handler.h"
#include "shell/navigation/ui_manager.h"

void AlbumView::OnCreated() {
  Preferences::Set("ShowCollectionsNotifications", 0);
  tabBarAnimationHandler->SetTabAction(AlbumTab::kTabs, {this, [this](int tab) { SelectTab(tab); }});
  Frames::Every(this, 5, [] { CompletionCell::Toggle(); });
  GameManager::GetInstance()->OnNewCards.Listen({this, [this] { CheckForInventoryPacks(); }});
}

void AlbumView::OnOpened(const QVariantMap& data) {
  const int tab = data.value("loadTab").toInt();
  currentTab = tab >= AlbumTab::Collections && tab <= AlbumTab::Inventory ? tab : AlbumTab::Collections;
  const auto open = [this, curtain = sceneHandler->DelayReveal()] {
    if (tabBarAnimationHandler->CurrentTab() < 0) tabBarAnimationHandler->OpenTab(currentTab);
  };
  collectionView->Open({this, open});
}

void AlbumView::OnRemoveLastSubView() { GameManager::GetInstance()->ReloadCounts(); }

void AlbumView::ReturnToStart() {
  UIManager::Instance()->DismissAllSubviews();
  tabBarAnimationHandler->OpenTab(AlbumTab::Collections);
}

void AlbumView::SelectTab(int tab) {
  static constexpr const char* panels[] = {nullptr, "Prefabs/Album/StarredPanel",
                                           "Prefabs/Album/CardsViewPanel", "Prefabs/Album/InventoryPackView"};
  for (QQuickItem* old : page->childItems()) Destroy(old);
  if (tab == AlbumTab::Collections) {
    GameManager::GetInstance()->ReloadCounts();
  } else if (Templates::Exists(panels[tab])) {
    QQuickItem* panel = Templates::Create(panels[tab], page);
    if (!panel) return;
    FillParent(panel, page);
    auto* cards = qobject_cast<CardGrid*>(panel);
    if (!cards) return;
    cards->SetSource(OwnCards());
    GameManager::GetInstance()->OnNewCards.Listen({cards, [cards] {
                                                     cards->ResetFilter();
                                                     cards->list->Restart();
                                                   }});
  }
}

// Updates the badge on the PACKS tab. If the request fails, the old number stays.
void AlbumView::CheckForInventoryPacks() {
  const auto counted = [this](bool success, const std::vector<PackDetail>&, int count) {
    if (!success) return;
    mInventorPacksCount = count;
    emit changed();
  };
  APIHandler::GetInstance()->GetUserPacks("0", 100, {this, counted});
}
