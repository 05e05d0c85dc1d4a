#pragma once
#include <QObject>
#include <QProperty>
#include <QVector>
#include <memory>

// A sound in memory: 16 bits, one channel.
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

// Plays one clip at a time. Time passes for it on a machine without a sound device too; it is only not heard.
class AudioSource : public QObject {
  Q_OBJECT
 public:
  // Takes a moment, in which nobody waits. Done early, the first sound comes in time.
  static void OpenDevice();

  explicit AudioSource(QObject* parent = nullptr);
  ~AudioSource() override;

  void SetClip(const AudioClip& clip);
  const AudioClip& Clip() const { return clip_; }
  void Play(double delay = 0);  // from where it was paused, else from the start
  void Pause();
  void Stop();
  bool IsPlaying() const;

  bool loop = false;

 private:
  friend class Speaker;
  double Position() const;  // in seconds; negative while it is delayed
  void Tell();              // the speaker, of what has changed

  AudioClip clip_;
  bool isOn_ = false;
  double offset_ = 0;  // where it starts, or was paused
  qint64 startedAt_ = 0;

 public:
  // From 0 to 1; may change while it plays.
  Q_OBJECT_BINDABLE_PROPERTY_WITH_ARGS(AudioSource, double, volume, 1, &AudioSource::Tell)
};
