#include "shell/at_sound_manager.h"

#include <QCoreApplication>

#include "engine/frames.h"
#include "engine/node.h"
#include "engine/preferences.h"

ATSoundManager* ATSoundManager::Instance() {
  static QPointer<ATSoundManager> instance;
  if (!instance) instance = new ATSoundManager(qApp);
  return instance;
}

AudioSource* ATSoundManager::PlaySound(AudioSource* source, const AudioClip& clip, bool isLoop,
                                       double delay) {
  if (clip.IsNull() || Preferences::Int("Sound", 1) != 1) return source;
  const bool isNew = !source || source->IsPlaying() || isLoop;
  if (isNew) {
    source = new AudioSource(this);
    source->setObjectName(QStringLiteral("Audio: ") + clip.Name());
  }
  source->SetClip(clip);
  source->loop = isLoop;
  source->Play(delay);
  if (isLoop)
    sources_ << source;
  else if (isNew)
    Frames::After(source, delay + clip.Length(), [source] { Destroy(source); });
  return source;
}

void ATSoundManager::PlayMusic(AudioSource* source, const AudioClip& clip) {
  if (!source || clip.IsNull() || Preferences::Int("Sound") != 1) return;
  source->SetClip(clip);
  source->loop = true;
  if (!sources_.contains(source)) sources_ << source;
  source->Play();
}

AudioSource* ATSoundManager::Find(const QString& clipName) {
  sources_.removeIf([](const QPointer<AudioSource>& source) { return !source; });
  for (const auto& source : std::as_const(sources_))
    if (source->Clip().Name() == clipName) return source;
  return nullptr;
}

void ATSoundManager::Pause(const AudioClip& clip) {
  if (AudioSource* source = Find(clip.Name())) source->Pause();
}

void ATSoundManager::Resume(const AudioClip& clip) {
  if (AudioSource* source = Find(clip.Name())) source->Play();
}

void ATSoundManager::Stop(const AudioClip& clip) { Stop(clip.Name()); }

void ATSoundManager::Stop(const QString& clipName) {
  if (AudioSource* source = Find(clipName)) source->Stop();
}

void ATSoundManager::StopAndDestroy(const AudioClip& clip) {
  AudioSource* source = Find(clip.Name());
  if (!source) return;
  sources_.removeAll(source);
  source->Stop();
  Destroy(source);
}
