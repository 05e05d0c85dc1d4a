#include "store/store_coins_item.h"

#include "api/purchase/sale.h"
#include "engine/markup.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/navigation/ui_manager.h"
#include "store/store_coins_sale.h"
#include "store/store_coins_scroll_view.h"

void StoreCoinsItem::SetData(const CoinsBundle& bundle, bool isBest, StoreCoinsScrollView* list) {
  _coinData = bundle;
  list_ = list;
  isBestOffer = isBest;
  vipBonus->SetView(bundle.no_of_vip_hours, bundle.reward_multiplier);
  iconImage->Load(bundle.abs_coin_image_url);
  emit changed();
}

QString StoreCoinsItem::Name() const { return Markup::Escape(_coinData.bundle_name.toUpper()); }

QString StoreCoinsItem::PriceText() const {
  return PriceInMoney(_coinData.app_bundle_identifier, _coinData.price);
}

QString StoreCoinsItem::OfferTag() const {
  if (_coinData.on_offer == 1) return QString("%1% MORE").arg(_coinData.disc_pct);
  return _coinData.one_time_per_user == 1 ? "ONE TIME ONLY" : QString();
}

void StoreCoinsItem::BuyButtonAction() {
  const StoreCoinsSale sale{_coinData, list_->drivenFrom,
                            GameManager::GetInstance()->dataHandler->User().score.coins};
  const Callback<> bought(list_, [list = list_.data(), heap = QPointer(iconImage)] {
    list->isBought = true;
    if (heap) CoinsMovingAnimation::Play(heap);
  });
  AlertModel question;
  question.title = "BUY COINS";
  question.description = QString(
                             "NAME : <color=#FFDB2BFF>%1</color>\n"
                             "QUANTITY : <color=#FFDB2BFF>%2 COINS</color>\n"
                             "COST : <color=#FFDB2BFF>%3</color>")
                             .arg(Name(), CoinsValue(), PriceText());
  question.alertType = AlertType::Confirmation;
  question.path = "Prefabs/Alerts/StoreAlertView";
  question.imagePath = _coinData.abs_coin_image_url;
  question.buttonTitles = {"CANCEL", "BUY"};
  question.buttonTapped = {list_, [=](bool buy) { buy ? sale.Start(bought) : sale.Report("Cancel"); }};
  UIManager::Instance()->alertViewController->CreateAlert(question, true);
}
