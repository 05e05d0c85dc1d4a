#include "store/store_pack_pop_up.h"

#include "api/api_handler.h"
#include "api/models/store.h"
#include "api/models/store_item.h"
#include "shell/game_manager.h"
#include "shell/play_sound_manager.h"
#include "shell/vip_manager.h"

void StorePackPopUp::SetView(const QString& drivenFrom, const PackFilter& wanted, Callback<> shown) {
  PlaySoundManager::PlaySound(ESoundEffect::generic_popup);
  packs->drivenFrom = drivenFrom;
  packs->bought = wanted.bought;
  packs->Close = {this, [this] { Destroy(this); }};
  packs->Fill([=, this](const StoreOfferList::Answer& answer) {
    const auto found = [=](bool success, const std::vector<PackDetail>& packs) {
      answer(success, {packs.begin(), packs.end()});
      if (success) shown();
    };
    PackCollectionBody body;
    body.attributes = {{wanted.collection_id}, wanted.group_id};
    APIHandler::GetInstance()->GetChaseCardPacks(
        body, "0", wanted.collection_id, "100", GameManager::GetInstance()->vipManager->isUserVIPEnabled,
        wanted.isChaseCard, wanted.packType == PackFilter::Dynamic, false, {this, found});
  });
}
