#include "store/store_view.h"

#include "engine/templates.h"
#include "shell/game_manager.h"
#include "store/store_brand_scroll_view.h"

void StoreView::OnCreated() {
  tabBarAnimationHandler->tabAction = {this, [this](int tab) { SelectTab(tab); }};
}

void StoreView::OnOpened(const QVariantMap& data) {
  deepLinkData = data.value("Data").value<Others>();
  drivenFrom = GameManager::GetInstance()->storeDriven;
  if (drivenFrom.isEmpty()) drivenFrom = "Deeplink";
  const int tab = data.value("loadTab").toInt();
  tabBarAnimationHandler->OpenTab(tab >= 0 && tab <= 4 ? tab : 0);
}

void StoreView::SelectTab(int tab) {
  static constexpr auto brands = "Prefabs/Store/BrandsPage";
  static constexpr struct {
    const char* page;
    StoreItemType type;
  } tabs[] = {{brands, StoreItemType::Packs},
              {brands, StoreItemType::Boxes},
              {"Prefabs/Store/CoinsPage", StoreItemType::Coins},
              {brands, StoreItemType::VIP},
              {"Prefabs/Store/DealsPage", StoreItemType::Coins}};
  for (QQuickItem* old : page->childItems()) Destroy(old);
  auto* opened = Templates::Create<StorePage>(tabs[tab].page, page);
  if (!opened) return;
  if (auto* view = qobject_cast<StoreBrandScrollView*>(opened)) view->type = tabs[tab].type;
  Fill(opened, page);
  opened->SetData(drivenFrom, deepLinkData);
}
