#include "shell/play_sound_manager.h"

#include <QCoreApplication>
#include <QMetaEnum>

#include "shell/sounds.h"

static AudioSource* CommonSource() {
  static QPointer<AudioSource> source;
  if (!source) source = new AudioSource(qApp);
  return source;
}

void PlaySoundManager::PlaySound(ESoundEffect effect) { PlaySound(nullptr, GetAudioClip(effect)); }

AudioSource* PlaySoundManager::PlaySound(AudioSource* source, const AudioClip& clip, bool isLoop,
                                         double delay) {
  return ATSoundManager::Instance()->PlaySound(source ? source : CommonSource(), clip, isLoop, delay);
}

AudioSource* PlaySoundManager::PlaySound(const QString& clipName, bool isLoop, double delay) {
  return ATSoundManager::Instance()->PlaySound(nullptr, Sounds::Load(clipName), isLoop, delay);
}

AudioClip PlaySoundManager::GetAudioClip(ESoundEffect effect) {
  return Sounds::Load(QString::fromLatin1(QMetaEnum::fromType<ESoundEffect>().valueToKey(int(effect))));
}
