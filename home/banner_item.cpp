#include "home/banner_item.h"

#include <QHash>

#include "home/home_view.h"
#include "home/on_boarding_view.h"
#include "shell/analytics_manager.h"
#include "shell/deep_link_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"

void BannerItem::SetView(const BannerDetailsModel& banner) {
  _item = banner;
  banner_icon->Load(banner.abs_image_url);
}

void BannerItem::TapAction() {
  if (!OnBoardingView::IsOver()) return;
  AnalyticsManager::FireAnalyticsEvent("HomeClicks", {{"TapOn", "Banner Ad"}});
  GameManager::GetInstance()->storeDriven = "BannerAd";
  SetDeepLinkData(_item.link_to);
}

void BannerItem::SetDeepLinkData(const QString& link) {
  static const QHash<QString, QString> targets{{"pack", "store_packs"},
                                               {"coin", "store_coins"},
                                               {"box", "store_boxes"},
                                               {"pack_wars", "packBattle"},
                                               {"trade", "trade_All"}};
  // the prize wheel opens on top of the home screen, so there's no need to switch screens
  if (link == "spin_wheel") {
    if (auto* home = qobject_cast<HomeView*>(UIManager::Instance()->CurrentView())) home->LoadSpinWheel();
    return;
  }
  GameManager::GetInstance()->deepLinkManager->SwitchScreen({.t = targets.value(link, link)});
}
