#include "cardhunter/card_hum.h"

#include "shell/at_sound_manager.h"
#include "shell/sounds.h"

void CardHum::SetVolume(double volume) {
  if (volume == volume_) return;
  volume_ = volume;
  if (!source_ && volume > 0)
    source_ = ATSoundManager::Instance()->PlaySound(nullptr, Sounds::Load("card_hum"), true);
  if (source_) source_->volume = volume;
  emit volumeChanged();
}

void CardHum::OnDestroyed() {
  if (source_) ATSoundManager::Instance()->StopAndDestroy(source_->Clip());
}
