#pragma once
#include <QObject>
#include <QPointer>

#include "engine/audio.h"

// Plays clips, if the user wants to hear them, and keeps the looping ones so that they can be stopped.
class ATSoundManager : public QObject {
 public:
  static ATSoundManager* Instance();

  // Plays on the given source, or on one of its own when that is missing, busy, or the sound loops.
  // Returns the source used: hold it in a QPointer.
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
