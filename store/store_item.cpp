#include "store/store_item.h"

#include "api/me.h"
#include "api/server_clock.h"
#include "engine/markup.h"
#include "shell/format_count.h"
#include "shell/format_time.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/purchase/purchase_item.h"
#include "shell/vip_manager.h"
#include "store/offer_list.h"

void StoreItem::OnCreated() {
  connect(quantityPicker, &QuantityPicker::shortOfCoins, this, &StoreItem::AskForCoins);
}

// Shortens a description that is too long for the front of the cell.
static QString Shorten(const QString& text) {
  constexpr int kMaxLength = 35;
  const qsizetype lastSpace = text.left(kMaxLength).lastIndexOf(' ');
  return Markup::Escape(text.size() <= kMaxLength || lastSpace < 0 ? text : text.left(lastSpace) + "...");
}

void StoreItem::SetData(const StoreOffer& newOffer, OfferList* list) {
  offer = newOffer;
  offerList = list;
  // A box can't be flipped to show the full description, so the front must show it.
  description = offer.isBox ? Markup::Escape(offer.description) : Shorten(offer.description);
  longDescription = offer.isBox ? QString() : Markup::Escape(offer.long_description);
  icon->Load(offer.art);
  frame->Load(offer.frame);
  vipBonus->SetView(offer.ShownVIPHours(), offer.reward_multiplier);
  ResetQuantity();
  RestoreFlippedState(offer._id);
  timerText.clear();
  waitText.clear();
  countdown.Stop();
  const auto showWait = [this](qint64 left) {
    waitText = left ? FormatClock(left) : QString();
    emit changed();
  };
  if (ServerClock::SecondsUntil(offer.available_at) > 0)
    countdown.Begin(offer.available_at, {this, showWait});
  const auto showTimeLeft = [this](qint64 left) {
    timerText = left ? FormatDaysAndHours(left - 1) : QString();
    emit changed();
    if (!left && offerList) offerList->Reload();
  };
  if (offer.isExpiring && ServerClock::SecondsUntil(offer.expires_at) > 0)
    countdown.Begin(offer.expires_at, {this, showTimeLeft});
  emit changed();
}

void StoreItem::ResetQuantity() {
  QuantityPicker::Rules rules;
  rules.price = offer.isVIP ? std::floor(offer.price) : offer.price;
  rules.left = offer.Left();
  rules.size = offer.isBox && !offer.isVIP ? qMax(1, offer.count) : 1;
  rules.unit = offer.isBox ? "BOXES" : "PACKS";
  rules.looksAhead = !offer.isBox && !offer.isVIP;
  rules.isFixed = !offer.HasQuantity();
  quantityPicker->Reset(rules);
}

QString StoreItem::Name() const { return Markup::Escape(offer.name); }

QString StoreItem::CountText() const {
  const QString count = FormatCount(offer.count, offer.isBox ? "PACK" : "CARD");
  return offer.isVIP ? count + (offer.isBox ? " PER BOX" : " PER PACK") : count;
}

QString StoreItem::OfferTag() const {
  if (!CanPurchase()) return {};
  if (offer.discount > 0) return QString("%1% OFF").arg(offer.discount);
  return offer.isOneTime ? "ONE-TIME OFFER" : QString();
}

void StoreItem::AskForCoins() {
  const bool isVip = GameManager::GetInstance()->vipManager->isUserVIPEnabled;
  const QString kind = offer.isBox ? "Box" : "Pack";
  const QString section = offer.isVIP && !isVip ? "VIP" : kind;
  const QString from = offer.IsForBattle() ? "PackBattle" : offer.isVIP ? "StoreVIP" : "Store" + kind;
  ShowCoinsPopUp(from, section, {this, [this] { ResetQuantity(); }});
  if (offerList) offerList->Close();
}

void StoreItem::BuyButtonAction() {
  if (!CanPurchase() || IsWaiting() || !offerList) return;
  const GameManager* game = GameManager::GetInstance();
  const bool needsVIP = offer.isVIP && !game->vipManager->isUserVIPEnabled;
  const double cost = offer.price * quantityPicker->Quantity();
  if (needsVIP || (offer.isForCoins && cost > Me().score.coins)) return AskForCoins();
  ServerCheckSuccess();
}

// Returns the color of the name, quantity and cost in the purchase dialog.
static const char* ConfirmationColor(const StoreOffer& offer) {
  if (!offer.isVIP) return offer.isBox ? "#FFFFFFFF" : "#00FFFFFF";
  if (!offer.isBox) return "#F4CA18";
  return offer.isForCoins ? "#00FFFFFF" : "#FFDB2BFF";
}

static QString CostText(const StoreOffer& offer, int quantity) {
  if (!offer.isForCoins) return offer.PriceText();
  if (offer.price > 0) return QString::number(offer.price * quantity, 'g', 10) + " COINS";
  return offer.IsForBattle() ? "<color=#FFDB2BFF>FREE</color>" : "FREE";
}

QString StoreItem::ConfirmationText(int quantity) const {
  if (offer.isBox && !offer.isVIP && offer.isForCoins && offer.price == 0)
    return QString("<color=#FFFFFFFF><size=130>You are about to buy\n%1 for </size></color>\nFREE")
        .arg(Markup::Escape(offer.name));
  return DescribePurchase(offer.name, QString::number(quantity), CostText(offer, quantity),
                          ConfirmationColor(offer));
}

void StoreItem::ServerCheckSuccess() {
  const OfferPurchase order{offer, quantityPicker->Quantity(), offerList->drivenFrom, Me().score.coins};
  // The callbacks can't use this cell, because it may show another item by the time they are called.
  const auto ended = [list = offerList, order](bool sold) {
    if (sold)
      list->OnSold(order.offer._id, order.quantity);
    else
      list->Reload();  // the purchase may have failed because the item is sold out
  };
  const auto answered = [list = offerList, order, onEnded = Callback<bool>(offerList, ended)](bool proceed) {
    proceed ? list->Buy(order, onEnded) : list->OnDeclined(order);
  };
  ConfirmPurchase(offer.isBox ? "BUY BOX" : "BUY PACK", ConfirmationText(order.quantity),
                  {offer.art, icon, order.quantity, IsForCoins()},
                  {"CANCEL", offer.isBox && !offer.isVIP ? "BUY" : "PROCEED"}, {offerList, answered});
}
