#pragma once
#include <QObject>
#include <QPointer>

#include "engine/audio.h"

// Plays audio clips unless the user has turned off the sound. Keeps track of looping clips so that they can
// be stopped.
class ATSoundManager : public QObject {
 public:
  static ATSoundManager* Instance();

  // Plays the clip after `delay` seconds. Creates a new source if `source` is null or busy, or if the clip
  // loops. Returns the source that plays the clip. Keep it in a QPointer, because a new source is deleted
  // when its clip ends.
  AudioSource* PlaySound(AudioSource* source, const AudioClip& clip, bool isLoop = false, double delay = 0);
  void PlayMusic(AudioSource* source, const AudioClip& clip);

  void Pause(const AudioClip& clip);
  void Resume(const AudioClip& clip);
  void Stop(const AudioClip& clip);
  void Stop(const QString& clipName);
  void StopAndDestroy(const AudioClip& clip);

 private:
  explicit ATSoundManager(QObject* parent) : QObject(parent) {}
  AudioSource* Find(const QString& clipName);

  QList<QPointer<AudioSource>> sources_;
};
