#pragma once
#include "shell/at_sound_manager.h"
#include "shell/sound_effect.h"

// Plays sounds, for example: PlaySoundManager::PlaySound("wheel_tick");
class PlaySoundManager {
 public:
  static void PlaySound(ESoundEffect effect);
  // Plays the clip through `source`, or through a shared audio source if `source` is nullptr. Returns the
  // source used.
  static AudioSource* PlaySound(AudioSource* source, const AudioClip& clip, bool isLoop = false,
                                double delay = 0);
  // Plays the sound with this name. Returns its source, or nullptr if sound is turned off. Keep the source in
  // a QPointer, because it is deleted when the sound ends.
  static AudioSource* PlaySound(const QString& clipName, bool isLoop = false, double delay = 0);
  static AudioClip GetAudioClip(ESoundEffect effect);
  static void Stop(const QString& clipName) { ATSoundManager::Instance()->Stop(clipName); }
  static void StopAudio(const AudioClip& clip) { ATSoundManager::Instance()->Stop(clip); }
  static void StopAndDestroy(const AudioClip& clip) { ATSoundManager::Instance()->StopAndDestroy(clip); }
};
