#pragma once
#include "shell/at_sound_manager.h"
#include "shell/sound_effect.h"

// Plays user interface sounds, for example: PlaySoundManager::PlaySound(ESoundEffect::button_tap);
class PlaySoundManager {
 public:
  static void PlaySound(ESoundEffect effect);
  // Plays the clip through `source`, or through a shared audio source if `source` is nullptr. Returns the
  // source used.
  static AudioSource* PlaySound(AudioSource* source, const AudioClip& clip, bool isLoop = false,
                                double delay = 0);
  static AudioClip GetAudioClip(ESoundEffect effect);
  static void Stop(const QString& clipName) { ATSoundManager::Instance()->Stop(clipName); }
  static void StopAudio(const AudioClip& clip) { ATSoundManager::Instance()->Stop(clip); }
  static void StopAndDestroy(const AudioClip& clip) { ATSoundManager::Instance()->StopAndDestroy(clip); }
};
