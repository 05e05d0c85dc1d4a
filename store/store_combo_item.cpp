#include "store/store_combo_item.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "engine/markup.h"
#include "shell/analytics_manager.h"
#include "shell/game_manager.h"
#include "shell/navigation/coins_pop_up.h"
#include "shell/play_sound_manager.h"
#include "shell/purchase/purchase_item.h"
#include "store/box.h"
#include "store/store_combo_scroll_view.h"

void StoreComboItem::OnCreated() {
  connect(quantityPicker, &QuantityPicker::shortOfCoins, this, &StoreComboItem::AskForCoins);
  connect(quantityPicker, &QuantityPicker::changed, this, &StoreComboItem::changed);
}

void StoreComboItem::SetDataForCombos(const ComboDetail& combo) {
  _comboData = combo;
  icon->Load(combo.a_img);
  ResetQuantity();
  RestoreFlippedState(combo._id);
  emit changed();
}

QString StoreComboItem::Name() const { return Markup::Escape(_comboData.nm); }
QString StoreComboItem::Description() const { return Markup::Escape(_comboData.desc); }
QString StoreComboItem::PriceText() const {
  return _comboData.price > 0 ? QString::number(_comboData.price) : "FREE";
}

QString StoreComboItem::CountText() const {
  const auto& [base, insert] = std::pair(_comboData.b_cvrs, _comboData.i_cvrs);
  if (base > 0 && insert == 0) return QString("%1 SLEEVES").arg(base);
  if (base == 0 && insert > 0) return QString("%1 HARDCOVERS").arg(insert);
  return QString("%1 Combos").arg(base + insert + _comboData.coins);
}

bool StoreComboItem::IsUnaffordable() const { return Cost() > Me().score.coins; }

QString StoreComboItem::PopupText() const {
  if (!wasOfferedCoins_ || !IsUnaffordable()) return {};
  const bool isMixed = (_comboData.b_cvrs > 0) == (_comboData.i_cvrs > 0);
  return QString("YOU DON'T HAVE ENOUGH COINS TO BUY THE %1").arg(isMixed ? "PowerUps" : "COVERS");
}

void StoreComboItem::ResetQuantity() {
  wasOfferedCoins_ = false;
  quantityPicker->Reset(
      {.price = double(_comboData.price), .unit = "COVERS", .isFixed = _comboData.price <= 0});
}

void StoreComboItem::AskForCoins() {
  ShowCoinsPopUp("StoreCombo", "Covers", {this, [this] {
                                            wasOfferedCoins_ = true;
                                            emit changed();
                                          }});
}

static void Buy(const ComboDetail& combo, int quantity, const Callback<>& bought) {
  GameManager* game = GameManager::GetInstance();
  CoinPurchase payment;
  payment.price = combo.price * quantity;
  payment.source = "Store_Combos";
  payment.send = [=](const Callback<bool>& answered) {
    const auto open = [=](bool success) {
      answered(success);
      if (!success) return;
      PlaySoundManager::PlaySound(ESoundEffect::box_Opening);
      Box::OpenCovers(ComboDetail::GetCoverType(combo.nm));
    };
    APIHandler::GetInstance()->PurchaseCover(combo._id, quantity, {game, open});
  };
  const auto ended = [=](bool sold) {
    if (!sold) return;
    bought();
    StoreComboScrollView::OnCoversBought({combo.i_cvrs * quantity, combo.b_cvrs * quantity});
    AnalyticsManager::FireAnalyticsEvent(
        "CoverPurchase", {{"CoverName", combo.nm}, {"Price", combo.price}, {"Quantity", quantity}});
  };
  PurchaseWithCoins(payment, {game, ended});
}

void StoreComboItem::BuyAreanaButtonAction() {
  if (IsUnaffordable()) return AskForCoins();
  const int quantity = quantityPicker->Quantity(), cost = Cost();
  const auto answered = [=, this, combo = _comboData](bool proceed) {
    if (proceed) Buy(combo, quantity, {this, [this] { ResetQuantity(); }});
  };
  ConfirmPurchase("BUY COMBO",
                  DescribePurchase(_comboData.nm, QString::number(quantity),
                                   cost > 0 ? QString::number(cost) + " COINS" : "FREE"),
                  {_comboData.a_img, icon, quantity, cost > 0}, {"Cancel", "Proceed"}, {this, answered});
}
