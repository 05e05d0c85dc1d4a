#pragma once
#include <QImage>
#include <QQmlEngine>

// A picture that many places can show; copies share it. Two are equal when they show the same picture.
class Sprite {
  Q_GADGET
  QML_VALUE_TYPE(sprite)
  Q_PROPERTY(QString name READ Name)
  Q_PROPERTY(bool isNull READ IsNull)
 public:
  Sprite() = default;
  explicit Sprite(QImage image, QString name = {}) : image_(std::move(image)), name_(std::move(name)) {}

  // An unreadable file gives none.
  static Sprite FromFile(const QString& path);
  // One of the app's own, such as "Images/Social/dummypic"; read or drawn once.
  static Sprite FromResource(const QString& path);
  // Draws those that are in no file; none when it doesn't know the path.
  inline static QImage (*drawResource)(const QString& path) = nullptr;

  bool IsNull() const { return image_.isNull(); }
  const QImage& Image() const { return image_; }
  QString Name() const { return name_; }
  bool operator==(const Sprite& other) const { return image_.cacheKey() == other.image_.cacheKey(); }

 private:
  QImage image_;
  QString name_;
};
