#include "store/store_pack_pop_up.h"

#include "api/api_handler.h"
#include "api/models/store.h"
#include "api/models/store_item.h"
#include "shell/game_manager.h"
#include "shell/navigation/ui_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/vip_manager.h"

void StorePackPopUp::Open(const QString& drivenFrom, const PackFilter& wanted, const Callback<>& shown) {
  auto* view = PopUpView::Open<StorePackPopUp>("Prefabs/Views/StorePopUPPanel",
                                               UIManager::Instance()->UINatigationController->AlertCanvas());
  if (!view) return;
  PlaySoundManager::PlaySound(ESoundEffect::generic_popup);
  view->packs->drivenFrom = drivenFrom;
  view->packs->bought = wanted.bought;
  view->packs->Close = {view, [view] { Destroy(view); }};
  view->packs->Fill([=](const StoreOfferList::Answer& answer) {
    const auto found = [=](bool success, const std::vector<PackDetail>& packs) {
      answer(success, {packs.begin(), packs.end()});
      if (success) shown();
    };
    PackCollectionBody body;
    body.attributes = {{wanted.collection_id}, wanted.group_id};
    APIHandler::GetInstance()->GetChaseCardPacks(
        body, "0", wanted.collection_id, "100", GameManager::GetInstance()->vipManager->isUserVIPEnabled,
        wanted.packType != PackFilter::ContestPacks, wanted.packType == PackFilter::Dynamic, false,
        {view, found});
  });
}
