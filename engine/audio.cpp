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
  qint64 start;  // as counted by Clock::Running(); may be in the future
  AudioClip clip;
  bool loop;
  float volume;

  bool Is(const Sound& other) const { return from == other.from && start == other.start; }
  double Passed() const { return double(Clock::SinceStart() - start) / 1000; }
  bool IsOver() const { return !loop && Passed() >= clip.Length(); }
};

constexpr double kLate = 0.2;  // how late a sound may start on a busy machine, in seconds

// Runs on its own thread, because the sound server may be slow or never respond.
class SoundDevice : public QObject {
 public:
  SoundDevice() : watch_(this), fade_(this) {
    watch_.callOnTimeout(this, [this] { Play(sounds_); });
    fade_.callOnTimeout(this, [this] { Play(sounds_); });
    fade_.setSingleShot(true);
  }
  ~SoundDevice() override { Close(); }

  // Plays these sounds and fades out all others.
  void Play(const QList<Sound>& sounds) {
    sounds_ = sounds;
    if (!IsOpen()) Open();
    watch_.start(1000);  // reconnects if the sound server restarts
    if (!device_) return;
    FadeOut();
    voices_.removeIf([&](const Voice& voice) {
      // Sounds may start up to kLate seconds late, so they get that much longer to finish.
      if (voice.IsOver() ? voice.Passed() < voice.clip.Length() + kLate : voice.volume > 0 || IsWanted(voice))
        return false;
      alDeleteSources(1, &voice.source);
      alDeleteBuffers(1, &voice.buffer);
      return true;
    });
    for (const Sound& sound : sounds) {
      const auto voice = std::ranges::find_if(voices_, [&](const Voice& one) { return one.Is(sound); });
      if (voice == voices_.end()) {
        Begin(sound);
      } else {
        voice->volume = sound.volume;
        alSourcef(voice->source, AL_GAIN, sound.volume);
      }
    }
  }

  void Close() {
    watch_.stop();
    fade_.stop();
    if (!device_) return;
    voices_.clear();
    ALCcontext* context = alcGetCurrentContext();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);  // also deletes its sources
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
    constexpr ALCint kWishes[] = {ALC_FREQUENCY, AudioClip::kRate, 0};
    alcMakeContextCurrent(alcCreateContext(device_, kWishes));
  }

  bool IsWanted(const Voice& voice) const {
    return std::ranges::any_of(sounds_, [&](const Sound& sound) { return sound.Is(voice); });
  }

  // Lowers the volume by one step. A sound that stops abruptly would end with a click.
  void FadeOut() {
    constexpr int kStep = 10;         // milliseconds
    constexpr float kSeconds = 0.6F;  // duration of a fade from full volume
    for (Voice& voice : voices_) {
      if (voice.IsOver() || IsWanted(voice)) continue;
      voice.volume -= kStep / 1000.F / kSeconds;
      alSourcef(voice.source, AL_GAIN, std::max(0.F, voice.volume));
      if (!fade_.isActive()) fade_.start(kStep);
    }
  }

  void Begin(const Sound& sound) {
    const double passed = sound.Passed(), length = sound.clip.Length();
    const auto play = [this] {
      if (device_) Play(sounds_);  // closed if the window was minimized in the meantime
    };
    if (passed < 0) return QTimer::singleShot(int(-passed * 1000), Qt::PreciseTimer, this, play);
    // A sound that is slightly late still plays from its beginning.
    const double from = passed < kLate ? 0 : sound.loop ? std::fmod(passed, length) : passed;
    if (from >= length) return;
    Voice voice{sound, 0, 0};
    // Plays the mono samples on both channels. OpenAL would place a mono sound somewhere in 3D space.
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
  QTimer watch_, fade_;
};

// Tells the sound device which sounds to play, and closes it while the window is minimized. In tests, which
// play no sound, Get() returns nullptr.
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

  void Follow(AudioSource* source) {
    if (!sources_.contains(source)) {
      if (!source->IsPlaying()) return;
      sources_ << source;
    }
    Tell();
  }

 private:
  explicit Speaker(Stage* stage) : QObject(stage), stage_(stage) {
    device_->moveToThread(thread_);
    connect(thread_, &QThread::finished, device_, &QObject::deleteLater);
    thread_->start();
    stage->onPause.Listen({this, [this] { Tell(); }});
    stage->onResume.Listen({this, [this](double) { Tell(); }});
    Tell();
  }

  void Tell() {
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
  QThread* const thread_ = new QThread;  // not deleted if the sound server blocks it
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
  if (isOn_) Stop();  // the clip has reached its end
  isOn_ = true;
  offset_ -= delay;
  startedAt_ = Clock::SinceStart();
  Tell();
}

void AudioSource::Pause() {
  const bool wasPlaying = IsPlaying();
  const double position = Position();
  Stop();
  if (wasPlaying) offset_ = position;
}

void AudioSource::Stop() {
  offset_ = 0;
  if (std::exchange(isOn_, false)) Tell();
}

void AudioSource::Tell() {
  if (Speaker* speaker = Speaker::Get()) speaker->Follow(this);
}

bool AudioSource::IsPlaying() const { return isOn_ && (loop || Position() < clip_.Length()); }

double AudioSource::Position() const {
  const double position = offset_ + double(Clock::SinceStart() - startedAt_) / 1000;
  return loop && position > 0 ? std::fmod(position, clip_.Length()) : position;
}
