#include "engine/audio.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <QThread>
#include <QTimer>
#include <cmath>

#include "engine/clock.h"
#include "engine/stage.h"

struct Sound {
  const AudioSource* from;
  qint64 start;  // in milliseconds, as returned by Clock::SinceStart(); may be in the future
  AudioClip clip;
  bool loop;
  float volume;

  bool IsSame(const Sound& other) const { return from == other.from && start == other.start; }
  double Elapsed() const { return double(Clock::SinceStart() - start) / 1000; }
  bool IsOver() const { return !loop && Elapsed() >= clip.Length(); }
};

// If a sound starts late by less than this many seconds, it still plays from its beginning.
constexpr double kMaxDelay = 0.2;

// Runs on its own thread, because the sound server may be slow or never respond.
class SoundDevice : public QObject {
 public:
  SoundDevice() : reconnectTimer_(this), fadeTimer_(this) {
    reconnectTimer_.callOnTimeout(this, [this] { Play(sounds_); });
    fadeTimer_.callOnTimeout(this, [this] { Play(sounds_); });
    fadeTimer_.setSingleShot(true);
  }
  ~SoundDevice() override { Close(); }

  // Plays `sounds` and fades out everything else.
  void Play(const QList<Sound>& sounds) {
    sounds_ = sounds;
    if (!IsOpen()) Open();
    reconnectTimer_.start(1000);  // reconnects if the sound server restarts
    if (!device_) return;
    FadeOut();
    voices_.removeIf([&](const Voice& voice) {
      // A sound may have started up to kMaxDelay seconds late, so give it that much longer to finish.
      if (voice.IsOver() ? voice.Elapsed() < voice.clip.Length() + kMaxDelay
                         : voice.volume > 0 || IsWanted(voice))
        return false;
      alDeleteSources(1, &voice.source);
      alDeleteBuffers(1, &voice.buffer);
      return true;
    });
    for (const Sound& sound : sounds) {
      const auto voice =
          std::ranges::find_if(voices_, [&](const Voice& other) { return other.IsSame(sound); });
      if (voice == voices_.end()) {
        Begin(sound);
      } else {
        voice->volume = sound.volume;
        alSourcef(voice->source, AL_GAIN, sound.volume);
      }
    }
  }

  void Close() {
    reconnectTimer_.stop();
    fadeTimer_.stop();
    if (!device_) return;
    voices_.clear();
    ALCcontext* context = alcGetCurrentContext();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);  // also deletes the context's sources
    alcCloseDevice(std::exchange(device_, nullptr));
  }

 private:
  struct Voice : Sound {
    ALuint source, buffer;
  };

  bool IsOpen() const {
    ALCint isConnected = device_ != nullptr;
    if (device_) alcGetIntegerv(device_, ALC_CONNECTED, 1, &isConnected);
    return isConnected;
  }

  void Open() {
    Close();
    device_ = alcOpenDevice(nullptr);
    if (!device_) return;
    constexpr ALCint kAttributes[] = {ALC_FREQUENCY, AudioClip::kRate, 0};
    alcMakeContextCurrent(alcCreateContext(device_, kAttributes));
  }

  bool IsWanted(const Voice& voice) const {
    return std::ranges::any_of(sounds_, [&](const Sound& sound) { return sound.IsSame(voice); });
  }

  // Lowers the volume of stopped sounds by one step, because ending a sound abruptly would cause a click.
  void FadeOut() {
    constexpr int kStep = 10;  // interval between volume changes, in milliseconds
    for (Voice& voice : voices_) {
      if (voice.IsOver() || IsWanted(voice)) continue;
      // If a sound is resumed while it fades out, end it quickly, so that the two copies don't overlap.
      const bool isResumed = std::ranges::any_of(
          sounds_, [&](const Sound& sound) { return sound.from == voice.from && sound.clip == voice.clip; });
      const float seconds = isResumed ? 0.05F : 0.6F;  // duration of a fade-out from full volume
      voice.volume -= kStep / 1000.F / seconds;
      alSourcef(voice.source, AL_GAIN, std::max(0.F, voice.volume));
      if (!fadeTimer_.isActive()) fadeTimer_.start(kStep);
    }
  }

  void Begin(const Sound& sound) {
    const double elapsed = sound.Elapsed(), length = sound.clip.Length();
    const auto play = [this] {
      if (device_) Play(sounds_);  // the device is closed while the window is minimized
    };
    if (elapsed < 0) return QTimer::singleShot(int(-elapsed * 1000), Qt::PreciseTimer, this, play);
    const double from = elapsed < kMaxDelay ? 0 : sound.loop ? std::fmod(elapsed, length) : elapsed;
    if (from >= length) return;
    Voice voice{sound, 0, 0};
    // Convert mono to stereo, because OpenAL applies 3D positioning to mono sounds.
    QVector<qint16> samples;
    samples.reserve(sound.clip.Samples().size() * 2);
    for (const qint16 sample : sound.clip.Samples()) samples << sample << sample;
    alGenBuffers(1, &voice.buffer);
    alBufferData(voice.buffer, AL_FORMAT_STEREO16, samples.constData(), ALsizei(samples.size() * 2),
                 AudioClip::kRate);
    alGenSources(1, &voice.source);
    alSourcei(voice.source, AL_BUFFER, ALint(voice.buffer));
    alSourcei(voice.source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
    alSourcei(voice.source, AL_LOOPING, sound.loop);
    alSourcef(voice.source, AL_SEC_OFFSET, float(from));
    alSourcef(voice.source, AL_GAIN, sound.volume);
    alSourcePlay(voice.source);
    voices_ << voice;
  }

  ALCdevice* device_ = nullptr;
  QList<Sound> sounds_;
  QList<Voice> voices_;
  QTimer reconnectTimer_, fadeTimer_;
};

// Tells the sound device which sounds to play, and closes it while the window is minimized. In tests, which
// run without sound, Get() returns nullptr.
class Speaker : public QObject {
 public:
  static Speaker* Get() {
    static QPointer<Speaker> speaker;
    if (!speaker && Stage::Get() && !Clock::IsSimulated()) speaker = new Speaker(Stage::Get());
    return speaker;
  }

  ~Speaker() override {
    thread_->quit();
    if (thread_->wait(1000)) delete thread_;
  }

  void Update(AudioSource* source) {
    if (!sources_.contains(source)) {
      if (!source->IsPlaying()) return;
      sources_ << source;
    }
    UpdateDevice();
  }

 private:
  explicit Speaker(Stage* stage) : QObject(stage), stage_(stage) {
    device_->moveToThread(thread_);
    connect(thread_, &QThread::finished, device_, &QObject::deleteLater);
    thread_->start();
    stage->onPause.Listen({this, [this] { UpdateDevice(); }});
    stage->onResume.Listen({this, [this] { UpdateDevice(); }});
    UpdateDevice();
  }

  void UpdateDevice() {
    sources_.removeIf([](const AudioSource* source) { return !source->IsPlaying(); });
    if (stage_->IsPaused()) {
      QMetaObject::invokeMethod(device_, [device = device_] { device->Close(); });
      return;
    }
    QList<Sound> sounds;
    for (const AudioSource* source : std::as_const(sources_))
      sounds << Sound{source, source->startedAt_ - qint64(source->offset_ * 1000), source->clip_,
                      source->loop, float(source->volume)};
    QMetaObject::invokeMethod(device_, [device = device_, sounds] { device->Play(sounds); });
  }

  Stage* const stage_;
  // Leaked if the sound server still blocks the thread on exit, because deleting a running QThread crashes
  // the app.
  QThread* const thread_ = new QThread;
  SoundDevice* const device_ = new SoundDevice;
  QList<AudioSource*> sources_;
};

AudioSource::AudioSource(QObject* parent) : QObject(parent) {}

AudioSource::~AudioSource() { Stop(); }

void AudioSource::OpenDevice() { Speaker::Get(); }

void AudioSource::SetClip(const AudioClip& clip) {
  Stop();
  clip_ = clip;
}

void AudioSource::Play(double delay) {
  if (clip_.IsNull() || clip_.Samples().isEmpty() || IsPlaying()) return;
  if (isStarted_) Stop();  // the clip has played to its end, so rewind it
  isStarted_ = true;
  offset_ -= delay;
  startedAt_ = Clock::SinceStart();
  NotifySpeaker();
}

void AudioSource::Pause() {
  const bool wasPlaying = IsPlaying();
  const double position = Position();
  Stop();
  if (wasPlaying) offset_ = position;
}

void AudioSource::Stop() {
  offset_ = 0;
  if (std::exchange(isStarted_, false)) NotifySpeaker();
}

void AudioSource::NotifySpeaker() {
  if (Speaker* speaker = Speaker::Get()) speaker->Update(this);
}

bool AudioSource::IsPlaying() const { return isStarted_ && (loop || Position() < clip_.Length()); }

double AudioSource::Position() const {
  const double position = offset_ + double(Clock::SinceStart() - startedAt_) / 1000;
  return loop && position > 0 ? std::fmod(position, clip_.Length()) : position;
}
