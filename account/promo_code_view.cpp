#include "account/promo_code_view.h"

#include "api/api_handler.h"
#include "api/me.h"
#include "shell/data_handler.h"
#include "shell/game_manager.h"
#include "shell/navigation/alert_view_controller.h"
#include "shell/vip_manager.h"

void PromoCodeView::OnCreated() {
  connect(promoCodeField, &InputField::focusChanged, this, [this] { errorMessageText->setVisible(false); });
}

void PromoCodeView::OnValueChange() {
  promoCodeField->SetText(promoCodeField->Text().toUpper());
  errorMessageText->setVisible(false);
}

void PromoCodeView::OnRedeemAction() {
  const QString code = promoCodeField->Text();
  if (code.isEmpty()) {
    errorMessageText->SetText("Please enter a promo code to redeem");
    return errorMessageText->setVisible(true);
  }
  DataHandler* data = GameManager::GetInstance()->dataHandler;
  const auto redeemed = [=, this](bool success, const QString& message) {
    if (!success) return;
    Inform("INFORMATION", message);
    data->GetUpdatedUserDetails(true);  // updates the coins in the top bar
    GameManager::GetInstance()->vipManager->CheckUserVIP();
    Destroy(this);
  };
  APIHandler::GetInstance()->ClaimPromoCodeRewards(code, Me().nick_name, WithScreenBlocked(this, redeemed));
}
