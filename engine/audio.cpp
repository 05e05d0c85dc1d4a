#include "engine/audio.h"

#include <QAudioSink>
#include <QCoreApplication>
#include <QFileInfo>
#include <QMediaDevices>
#include <QPointer>
#include <QTimer>
#include <cmath>

#include "engine/clock.h"

// Mixes all that plays into one stream, which is open only while something plays.
class Speaker : public QObject {
 public:
  static Speaker* Get() {
    static QPointer<Speaker> speaker;
    if (!speaker && qApp) speaker = new Speaker;
    return speaker;
  }

  void Add(AudioSource* source) {
    if (!isThere_) return;
    if (!sources_.contains(source)) sources_ << source;
    if (!timer_.isActive()) Open();
  }
  void Remove(AudioSource* source) { sources_.removeAll(source); }

 private:
  Speaker() : QObject(qApp), isThere_(HasDevice()) {
    timer_.setTimerType(Qt::PreciseTimer);
    connect(&timer_, &QTimer::timeout, this, &Speaker::Feed);
  }

  // Asking Qt on a machine without a sound server makes it complain on the console, and takes its time.
  static bool HasDevice() {
#ifdef Q_OS_LINUX
    if (Clock::IsTakenOver() || qEnvironmentVariable("QT_QPA_PLATFORM") == QLatin1String("offscreen"))
      return false;
    const QString runtime = qEnvironmentVariable("XDG_RUNTIME_DIR");
    if (!qEnvironmentVariableIsSet("PULSE_SERVER") &&
        (runtime.isEmpty() || !QFileInfo::exists(runtime + QStringLiteral("/pulse/native"))))
      return false;
#endif
    return !QMediaDevices::defaultAudioOutput().isNull();
  }

  void Open() {
    if (!sink_) {
      QAudioFormat format;
      format.setSampleRate(AudioClip::kRate);
      format.setChannelCount(1);
      format.setSampleFormat(QAudioFormat::Int16);
      sink_ = new QAudioSink(format, this);
      sink_->setBufferSize(AudioClip::kRate * 2 * 80 / 1000);
    }
    stream_ = sink_->start();
    if (!stream_) return;
    timer_.start(15);
    Feed();
  }

  void Feed() {
    const qsizetype count = sink_->bytesFree() / 2;
    if (count <= 0) return;
    mix_.fill(0, count);
    for (qsizetype at = sources_.size(); at-- > 0;)
      if (!Mix(sources_[at], count)) sources_.removeAt(at);
    QVector<qint16> out(count);
    for (qsizetype i = 0; i < count; ++i) out[i] = qint16(qBound(-32767, mix_[i], 32767));
    stream_->write(reinterpret_cast<const char*>(out.constData()), count * 2);
    if (!sources_.isEmpty()) {
      silentFor_ = 0;
    } else if (++silentFor_ > 20) {  // the last of it has been heard
      timer_.stop();
      sink_->stop();
    }
  }

  // False when it has nothing more to say.
  bool Mix(AudioSource* source, qsizetype count) {
    if (!source->isOn_) return false;
    const auto& samples = source->clip_.Samples();
    const int gain = source->mute ? 0 : int(qBound(0.0, source->volume, 1.0) * 256);
    for (qsizetype i = 0; i < count; ++i, ++source->sample_) {
      if (source->sample_ < 0) continue;
      if (source->sample_ >= samples.size()) {
        if (!source->loop) return false;
        source->sample_ = 0;
      }
      mix_[i] += samples[source->sample_] * gain / 256;
    }
    return true;
  }

  const bool isThere_;
  QList<AudioSource*> sources_;
  QVector<int> mix_;
  QTimer timer_;
  QAudioSink* sink_ = nullptr;
  QIODevice* stream_ = nullptr;
  int silentFor_ = 0;
};

AudioSource::AudioSource(QObject* parent) : QObject(parent) {}

AudioSource::~AudioSource() { Stop(); }

void AudioSource::SetClip(const AudioClip& clip) {
  Stop();
  clip_ = clip;
}

void AudioSource::Play(double delay) {
  if (clip_.IsNull() || clip_.Samples().isEmpty() || IsPlaying()) return;
  if (isOn_) offset_ = 0;  // it had come to its end
  isOn_ = true;
  offset_ -= delay;
  startedAt_ = Clock::Running();
  sample_ = qint64(offset_ * AudioClip::kRate);
  if (Speaker* speaker = Speaker::Get()) speaker->Add(this);
}

void AudioSource::Pause() {
  const bool wasPlaying = IsPlaying();
  const double position = Position();
  Stop();
  if (wasPlaying) offset_ = position;
}

void AudioSource::Stop() {
  if (isOn_)
    if (Speaker* speaker = Speaker::Get()) speaker->Remove(this);
  isOn_ = false;
  offset_ = 0;
}

bool AudioSource::IsPlaying() const { return isOn_ && (loop || Position() < clip_.Length()); }

double AudioSource::Position() const {
  const double position = offset_ + double(Clock::Running() - startedAt_) / 1000;
  return loop && position > 0 ? std::fmod(position, clip_.Length()) : position;
}
