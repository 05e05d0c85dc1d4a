#pragma once
#include <atomic>
#include <memory>

#include "engine/callback.h"
#include "engine/picture.h"

// Shows the image at a URL, using the file cache. Shows only the image that was requested last, because a
// list cell may be reused while its previous image is still loading.
class RemoteImageBehaviour : public Picture {
  Q_OBJECT
  QML_ELEMENT
  Q_PROPERTY(Sprite loadingSprite MEMBER _LoadingTexture)
  // whether to show a placeholder, because there is no image or because it takes long to load
  Q_PROPERTY(bool isMissing READ IsMissing NOTIFY spriteChanged)
 public:
  explicit RemoteImageBehaviour(QQuickItem* parent = nullptr);
  ~RemoteImageBehaviour() override { ++*latest_; }

  // Calls onCompleted once the image is shown, but never if the download fails or another image is requested
  // first. Both arguments are always true. An empty URL shows the loading sprite, without a callback.
  void Load(const QString& imageURL, Callback<bool, bool> onCompleted = {});

  bool IsMissing() const { return !isLoading_ && GetSprite().IsNull(); }

  // The path of a URL's file in the cache, whether or not it exists yet.
  static QString CacheFile(const QString& imageURL);

 protected:
  void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
  struct Request {
    int number;
    QString url, file;
    QSize size;  // requested size in pixels; larger images are scaled down to it
    Callback<bool, bool> onCompleted;
  };
  void Read(const Request& request, const QImage& received = {});
  void Download(const Request& request);
  QSize PixelSize() const;
  void ReloadIfEnlarged();

  bool isLoading_ = false;
  Sprite _LoadingTexture;
  QString shownURL_;
  // display size for which the image was decoded; empty if it's already at full resolution
  QSize decodedSize_;
  // Number of the latest request. Background threads skip all older ones.
  const std::shared_ptr<std::atomic<int>> latest_ = std::make_shared<std::atomic<int>>(0);
};
