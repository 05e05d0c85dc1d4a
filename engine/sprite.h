#pragma once
#include <QImage>
#include <QQmlEngine>

// A named image. Copies share the image data, and two sprites are equal if they share the same image.
class Sprite {
  Q_GADGET
  QML_VALUE_TYPE(sprite)
  Q_PROPERTY(QString name READ Name)
  Q_PROPERTY(bool isNull READ IsNull)
 public:
  Sprite() = default;
  explicit Sprite(QImage image, QString name = {}) : image_(std::move(image)), name_(std::move(name)) {}

  // Returns a null sprite if the file can't be read.
  static Sprite FromFile(const QString& path);
  // Returns one of the app's own images, such as "Images/Social/dummypic". Each is loaded or drawn only once.
  static Sprite FromResource(const QString& path);
  // Draws resource images that have no file. Returns a null image for an unknown path.
  inline static QImage (*drawResource)(const QString& path) = nullptr;

  bool IsNull() const { return image_.isNull(); }
  const QImage& Image() const { return image_; }
  QString Name() const { return name_; }
  bool operator==(const Sprite& other) const { return image_.cacheKey() == other.image_.cacheKey(); }

 private:
  QImage image_;
  QString name_;
};
