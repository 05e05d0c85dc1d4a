#pragma once
#include "shell/at_sound_manager.h"
#include "shell/sound_effect.h"

// The sounds of the user interface: PlaySoundManager::PlaySound(ESoundEffect::button_tap);
class PlaySoundManager {
 public:
  static void PlaySound(ESoundEffect effect);
  // On the shared source when none is given; returns the source used.
  static AudioSource* PlaySound(AudioSource* source, const AudioClip& clip, bool isLoop = false,
                                double delay = 0);
  static AudioClip GetAudioClip(ESoundEffect effect);
  static void Stop(const QString& clipName) { ATSoundManager::Instance()->Stop(clipName); }
  static void StopAudio(const AudioClip& clip) { ATSoundManager::Instance()->Stop(clip); }
  static void StopAndDestroy(const AudioClip& clip) { ATSoundManager::Instance()->StopAndDestroy(clip); }
};
