#include "store/quantity_picker.h"

#include "api/me.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"

bool QuantityPicker::CanAfford(int quantity) const { return rules_.price * quantity <= Me().score.coins; }

void QuantityPicker::OnCreated() {
  // When the user's balance changes, update the plus button, but keep the chosen quantity.
  const auto onScoreUpdate = [this](CommonRewardType type) {
    if (type == CommonRewardType::Coins) UpdateCanAdd();
  };
  GameManager::GetInstance()->dataHandler->OnScoreUpdate.Listen({this, onScoreUpdate});
}

void QuantityPicker::Reset(const Rules& rules) {
  rules_ = rules;
  quantity_ = 1;
  canRemove_ = false;
  popupText_.clear();
  UpdateCanAdd();
}

void QuantityPicker::UpdateCanAdd() {
  canAdd_ = !rules_.isFixed && popupText_.isEmpty() && CanAfford(quantity_ + rules_.looksAhead);
  emit changed();
}

void QuantityPicker::OnPlusAction() {
  const bool isAllowed = quantity_ < rules_.left && quantity_ * rules_.size < MaxQuantity;
  if (!isAllowed) {
    ShowLimitMessage();
  } else {
    const int wanted = quantity_ + 1;
    if (!rules_.looksAhead || CanAfford(quantity_)) {
      quantity_ = wanted;
      canRemove_ = true;
      emit quantityChanged();
    }
    if (rules_.looksAhead && (quantity_ >= rules_.left || quantity_ * rules_.size >= MaxQuantity))
      ShowLimitMessage();
    if (!CanAfford(wanted)) {
      canAdd_ = false;
      emit shortOfCoins();
    }
  }
  emit changed();
}

void QuantityPicker::ShowLimitMessage() {
  popupText_ = quantity_ * rules_.size >= MaxQuantity
                   ? QString("MAXIMUM PURCHASE LIMIT IS %1 %2").arg(quantity_).arg(rules_.unit)
                   : QString("REQUIRED QUANTITY OF %1 IS NOT AVAILABLE").arg(rules_.unit);
  canAdd_ = false;
}

void QuantityPicker::OnMinusAction() {
  if (quantity_ < 2) return;
  --quantity_;
  canRemove_ = quantity_ > 1;
  canAdd_ = true;
  popupText_.clear();
  emit quantityChanged();
  emit changed();
}
