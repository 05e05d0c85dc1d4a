#include "cardhunter/card_hum.h"

#include "shell/play_sound_manager.h"

void CardHum::SetVolume(double volume) {
  if (volume == volume_) return;
  volume_ = volume;
  if (!source_ && volume > 0) source_ = PlaySoundManager::PlaySound("card_hum", true);
  if (source_) source_->volume = volume;
  emit changed();
}

void CardHum::OnDestroyed() {
  if (source_) PlaySoundManager::StopAndDestroy(source_->Clip());
}
