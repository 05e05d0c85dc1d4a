#pragma once
#include <QObject>
#include <QPointer>

#include "engine/audio.h"

// Plays audio clips unless the user has turned sound off, and keeps track of looping ones so that they can be
// stopped.
class ATSoundManager : public QObject {
 public:
  static ATSoundManager* Instance();

  // Plays the clip on `source`, or on a new source if that is null or busy, or if the sound loops. Returns
  // the source used. Hold it in a QPointer, because new sources are deleted after playing.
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
