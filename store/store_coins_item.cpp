#include "store/store_coins_item.h"

#include "api/me.h"
#include "engine/markup.h"
#include "shell/navigation/coins_moving_animation.h"
#include "shell/purchase/purchase_item.h"
#include "store/coin_bundle_purchase.h"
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
  return FormatMoneyPrice(_coinData.app_bundle_identifier, _coinData.price);
}

QString StoreCoinsItem::OfferTag() const {
  if (_coinData.on_offer == 1) return QString("%1% MORE").arg(_coinData.disc_pct);
  return _coinData.one_time_per_user == 1 ? "ONE-TIME OFFER" : QString();
}

void StoreCoinsItem::BuyButtonAction() {
  const CoinBundlePurchase purchase{_coinData, list_->drivenFrom, Me().score.coins};
  const Callback<> bought(list_, [list = list_.data(), heap = QPointer(iconImage)] {
    list->isBought = true;
    if (heap) CoinsMovingAnimation::Play(heap);
  });
  ConfirmPurchase("BUY COINS", DescribePurchase(_coinData.bundle_name, CoinsValue() + " COINS", PriceText()),
                  {_coinData.abs_coin_image_url, iconImage}, {"CANCEL", "BUY"},
                  {list_, [=](bool buy) { buy ? purchase.Start(bought) : purchase.Report("Cancel"); }});
}
