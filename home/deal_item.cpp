#include "home/deal_item.h"

#include "api/app_config.h"
#include "engine/files.h"
#include "engine/markup.h"
#include "home/on_boarding_view.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/purchase/purchase_item.h"
#include "shell/vip_manager.h"
#include "store/deal_purchase.h"

void DealItem::SetView(const DealsData& deal) {
  _item = deal;
  dealName = Markup::Escape(deal.nm);
  dealPriceText = FormatMoneyPrice(deal.app_bndle_id, deal.price);
  icon->Load(deal.bnrImg);
  // Downloads the picture for the purchase confirmation in advance, so that it appears without delay.
  GameManager::GetInstance()->DownloadFile(deal.popUpImg, AppConfig::DownloadsPath(),
                                           Files::FileNameFromUrl(deal.popUpImg));
  emit changed();
}

void DealItem::TapAction() {
  if (!OnBoardingView::IsOver()) return;
  // The app owns the callbacks, so that the purchase continues even if the user leaves this screen.
  GameManager* game = GameManager::GetInstance();
  const auto purchased = [deal = _item, item = QPointer(this)] {
    DealsPurchaseAnalytics(deal);
    if (item && deal.oneTimeOffer == 1) emit item->oneTimeDealBought();
  };
  const DealPurchase purchase{
      .id = _item._id, .productId = _item.app_bndle_id, .rules = _item.rules, .source = "Deal"};
  const auto buy = [=] { purchase.Start({game, purchased}); };
  Confirm({}, dealPriceText, {"CANCEL", "BUY"}, {game, buy},
          {.path = "Prefabs/Alerts/DealAlertView", .imagePath = _item.popUpImg});
}

void DealItem::DealsPurchaseAnalytics(const DealsData& deal) {
  const bool isVIP = GameManager::GetInstance()->vipManager->isUserVIPEnabled;
  QVariantMap values{{"ProductType", "Deal"},
                     {"UserType", isVIP ? "VIP" : "NonVIP"},
                     {"ProductName", deal.nm},
                     {"ProductPrice", deal.price}};
  if (deal.deals_expires > 0) values["Timer"] = "YES";
  AnalyticsManager::FireAnalyticsEvent("Purchase", values);
}
