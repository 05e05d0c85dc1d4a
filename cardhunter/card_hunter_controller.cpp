#include "cardhunter/card_hunter_controller.h"

#include "api/api_handler.h"
#include "shell/navigation/ui_manager.h"
#include "shell/permissions.h"

CardHunterController* CardHunterController::Get() {
  return qobject_cast<CardHunterController*>(UIManager::Instance()->CurrentView());
}

void CardHunterController::SetCovers(const Combo& covers) {
  covers_ = covers;
  areCoversKnown_ = true;
  emit coversChanged();
}

void CardHunterController::AddCovers(CoverType type, int count) {
  (type == CoverType::baseCove ? covers_.b_cvrs : covers_.i_cvrs) += count;
  emit coversChanged();
}

void CardHunterController::UpdateCovers(Callback<bool> known) {
  const auto answered = [=, this](bool success, const Combo& covers) {
    if (success) SetCovers(covers);
    known(success);
  };
  APIHandler::GetInstance()->GetCardHunterUserDetails({this, answered});
}

void CardHunterController::ReduceCover(CoverType type) {
  APIHandler::GetInstance()->ReduceCoversToUser(int(type));
}

bool CardHunterController::CanProcedToAR() {
  const bool isGranted = Permissions::IsGranted(Permissions::Option::Camera);
  if (!isGranted) uimanger->CreateCamerapermissionAlert();
  return isGranted;
}
