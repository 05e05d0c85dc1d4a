#include "store/store_pack_pop_up.h"

#include "shell/play_sound_manager.h"

void StorePackPopUp::SetView(const QString& drivenFrom, const PacksWanted& wanted, Callback<> shown) {
  PlaySoundManager::PlaySound(ESoundEffect::generic_popup);
  packs->drivenFrom = drivenFrom;
  packs->Close = {this, [this] { OnCloseButtonAction(); }};
  packs->SetWanted(wanted, std::move(shown));
}
