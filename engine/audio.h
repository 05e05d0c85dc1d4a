#pragma once
#include <QObject>
#include <QProperty>
#include <QVector>
#include <memory>

// A sound in memory: 16-bit mono samples.
class AudioClip {
 public:
  static constexpr int kRate = 44100;
  AudioClip() = default;
  AudioClip(const QString& name, QVector<qint16> samples)
      : data_(std::make_shared<const Data>(Data{name, std::move(samples)})) {}

  bool IsNull() const { return !data_; }
  QString Name() const { return data_ ? data_->name : QString(); }
  double Length() const { return data_ ? double(data_->samples.size()) / kRate : 0; }
  const QVector<qint16>& Samples() const { return data_->samples; }
  bool operator==(const AudioClip& other) const { return data_ == other.data_; }

 private:
  struct Data {
    QString name;
    QVector<qint16> samples;
  };
  std::shared_ptr<const Data> data_;
};

// Plays one clip at a time. Without a sound device, it behaves the same but stays silent.
class AudioSource : public QObject {
  Q_OBJECT
 public:
  // Opens the sound device in the background, which can take a moment. Call it early so that the first sound
  // isn't late.
  static void OpenDevice();

  explicit AudioSource(QObject* parent = nullptr);
  ~AudioSource() override;

  void SetClip(const AudioClip& clip);
  const AudioClip& Clip() const { return clip_; }
  // resumes after a pause, otherwise starts from the beginning; `delay` is in seconds
  void Play(double delay = 0);
  void Pause();
  void Stop();
  bool IsPlaying() const;

  bool loop = false;

 private:
  friend class Speaker;
  double Position() const;  // in seconds; negative until a delayed sound starts
  void NotifySpeaker();

  AudioClip clip_;
  bool isStarted_ = false;
  double offset_ = 0;  // position when playback started or was paused, in seconds
  qint64 startedAt_ = 0;

 public:
  // From 0 to 1. Can be changed while the clip is playing.
  Q_OBJECT_BINDABLE_PROPERTY_WITH_ARGS(AudioSource, double, volume, 1, &AudioSource::NotifySpeaker)
};
