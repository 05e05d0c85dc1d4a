#include "cardhunter/card_hunter_ui_manager.h"

#include "cardhunter/ar_view_controller.h"
#include "cardhunter/card_hunter_controller.h"
#include "cardhunter/maps.h"
#include "engine/templates.h"
#include "shell/navigation/ui_manager.h"

Maps* CardHunterUiManager::map() const { return map_; }
ARViewController* CardHunterUiManager::CaptureView() const { return capture_; }

void CardHunterUiManager::Setstate(CardHunterState state) {
  currentstate_ = state;
  Destroy(capture_);
  if (!map_) {
    map_ = Templates::Create<Maps>("Prefabs/CardHunter/MapCanvas", stateParent);
    Fill(map_, stateParent);
  }
  map_->SetActive(state == Map);
  if (state == ArView) {
    capture_ = Templates::Create<ARViewController>("Prefabs/CardHunter/ArView", stateParent);
    Fill(capture_, stateParent);
  }
  emit stateChanged();
}

void CardHunterUiManager::BackEvent() { Setstate(Map); }
void CardHunterUiManager::StoreActions(CoverType) {}
void CardHunterUiManager::CreateCoversPopupalert(CoverType) {}
void CardHunterUiManager::CreateCamerapermissionAlert() {}
void CardHunterUiManager::ShowToastMessage(const QString&) {}

void CardHunterUiManager::ShowVenueView(const CardHunterPoints& point, bool) { map_->LockCard(point); }

bool CardHunterUiManager::IsCovered() const {
  return UIManager::Instance()->alertViewController->GetAlertQueueCount();
}
